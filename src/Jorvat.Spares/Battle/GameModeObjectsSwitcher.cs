using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Spares.Battle;

/// <summary>Shows the objects that belong to the current game mode, and hides those of the others.</summary>
public sealed class GameModeObjectsSwitcher : Component
{
    public sealed record ModeObjects(GameData.GameMode Mode, List<SceneObject> List);

    public required List<ModeObjects> objects;

    protected override void OnStarted()
    {
        this.Listen(EventId.GameModeChanged, Switch);
        Switch();
    }

    void Switch() => objects.ForEach(entry => MiscTools.SetObjectsActivity(entry.List, entry.Mode == GameData.Mode));
}
