namespace Jorvat.Engine.Input;

/// <summary>Something the player can do, whatever device he does it with.</summary>
public sealed record InputAction(int Id, string Name, ActionKind Kind, int CategoryId = 0, int BehaviorId = 0);
