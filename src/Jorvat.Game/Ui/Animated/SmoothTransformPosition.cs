namespace Jorvat.Game.Ui;

/// <summary>Slides an object in to its place, when it is shown or on certain events.</summary>
public sealed class SmoothTransformPosition : Component
{
    const float tweenDuration = 0.7f;

    /// <summary>From the place to where the slide starts.</summary>
    public required Vector3 deltaStartpos;
    public float delayBefore;
    public bool activateWhenEnabled = true;

    /// <summary>Does not slide when it is shown while the leaderboard box is open.</summary>
    public bool deactivateOnPPkey;
    public EventId[] activateOnEvents = [];

    Vector3 endPosition;
    Tween? tweener;

    bool IsMoving => tweener is { IsActive: true };

    public void SetEndPosition() => SceneObject.LocalPosition = endPosition;

    public void StartMoving()
    {
        if (!SceneObject.IsActiveInHierarchy || IsMoving)
            return;
        SceneObject.LocalPosition = endPosition + deltaStartpos;
        tweener = SceneObject.TweenMove(endPosition, tweenDuration).After(delayBefore);
    }

    protected override void OnCreated()
    {
        endPosition = SceneObject.LocalPosition;
        foreach (var id in activateOnEvents)
            this.Listen(id, StartMoving);
    }

    protected override void OnEnabled()
    {
        if (activateWhenEnabled && !(deactivateOnPPkey && AnimatedWindow.IsStoredAsOpen))
            StartMoving();
    }

    protected override void OnDisabled()
    {
        if (!IsMoving)
            return;
        tweener?.Kill();
        SceneObject.LocalPosition = endPosition + deltaStartpos;
    }
}
