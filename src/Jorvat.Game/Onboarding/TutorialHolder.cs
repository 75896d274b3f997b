namespace Jorvat.Game.Onboarding;

/// <summary>Where a step of the hangar's tutorial puts its parts.</summary>
public sealed class TutorialHolder : Component
{
    public enum CamAnchors
    {
        lowerLeft,
        middleLeft,
        upperLeft,
    }

    public required SceneObject Wrapper { get; init; }

    /// <summary>In the order of <see cref="CamAnchors"/>.</summary>
    public List<ScreenAnchor> Anchors { get; init; } = [];
}
