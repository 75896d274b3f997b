namespace Jorvat.Game.Squads;

/// <summary>Shows the window of a squad. Squads cannot be formed, so no scene holds one.</summary>
public sealed class SquadWindow : Component
{
    public static SquadWindow? Instance { get; set; }

    public void Show() => SceneObject.IsActive = true;
}
