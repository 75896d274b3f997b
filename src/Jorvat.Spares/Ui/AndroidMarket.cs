using Jorvat.Game.Tools;

namespace Jorvat.Spares.Ui;

/// <summary>Hides the objects that are meant for another store's build.</summary>
public sealed class AndroidMarket : Component
{
    public required List<SceneObject> amazonObjects;

    protected override void OnStarted() => MiscTools.SetObjectsActivity(amazonObjects, false);
}
