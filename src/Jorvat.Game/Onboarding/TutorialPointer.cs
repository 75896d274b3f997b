using Jorvat.Game.Data;

namespace Jorvat.Game.Onboarding;

/// <summary>Keeps a swinging arrow beside a button and a frame around it, wherever the layout or a list moves the button.</summary>
public sealed class TutorialPointer : Component
{
    const float FramePadding = 16;
    const float Swing = 20;
    const float SwingsPerSecond = 1.3f;

    /// <summary>Its picture points up, with the tip at its position.</summary>
    public required Sprite arrow;
    public required Sprite frame;

    Func<Component?>? findTarget;
    Vector2 side;
    float gap;

    /// <summary>The button pointed at; none while it is hidden.</summary>
    public UiItem? Target { get; private set; }

    /// <param name="target">Asked every frame, since shops replace their cells and swap their boxes.</param>
    /// <param name="standsAt">The way from the button to the arrow, along one axis.</param>
    public void PointAt(Func<Component?> target, Vector2 standsAt, float distance)
    {
        findTarget = target;
        side = standsAt;
        gap = distance;
        Follow();
    }

    protected override void OnEnabled() => Follow();

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        var found = findTarget?.Invoke();
        Target = found != null && found.SceneObject.IsActiveInHierarchy ? found.SceneObject.Get<UiItem>() : null;
        arrow.Enabled = frame.Enabled = Target is not null;
        if (Target is null)
            return;

        var box = Target.WorldRect;
        var beat = 0.5f + 0.5f * MathF.Sin(Time.Real * SwingsPerSecond * MathF.Tau);
        frame.SceneObject.Position = new(box.Center, 0);
        frame.Size = box.Size + new Vector2(FramePadding);
        frame.Alpha = 1 - 0.6f * beat;

        var (tip, away) = PlaceBeside(box);
        arrow.SceneObject.Position = new(tip + away * (gap + Swing * beat), 0);
        arrow.SceneObject.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(away.X, -away.Y)));
    }

    /// <summary>For a cell that is scrolled out of view, the arrow stands at the screen's edge and points along the list.</summary>
    (Vector2 Tip, Vector2 Away) PlaceBeside(Rect box)
    {
        var screen = GameData.CurSceneGuiCamera!.ScreenExtents;
        var beyond = box.Center.X - screen.Center.X;
        return MathF.Abs(beyond) < screen.Width / 2
            ? (box.Center + side * box.Size / 2, side)
            : (
                new(screen.Center.X + MathF.CopySign(screen.Width / 2, beyond), box.Center.Y),
                new(-MathF.Sign(beyond), 0)
            );
    }
}
