using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>A kit on the second tab of the consumables page. No such kits are sold yet.</summary>
public sealed class ConsumableKitItem : ScrollableItem
{
    public required Sprite sizeBg;

    public int ConsumableKitId { get; private set; }
    public override Vector2 Size => sizeBg.Size * sizeBg.Scale;

    public override void Initialize(params object[] parameters) => ConsumableKitId = (int)parameters[0];
}
