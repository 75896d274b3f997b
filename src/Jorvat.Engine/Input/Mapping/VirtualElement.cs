namespace Jorvat.Engine.Input;

/// <summary>A button or an axis of a <see cref="VirtualController"/>.</summary>
public sealed record VirtualElement(int Id, string Name, ActionKind Kind);
