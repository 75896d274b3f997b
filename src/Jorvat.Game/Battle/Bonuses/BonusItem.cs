// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle.Bonuses;

/// <summary>A bonus that lies on the map until a vehicle drives into it.</summary>
public sealed partial class BonusItem : Component;
