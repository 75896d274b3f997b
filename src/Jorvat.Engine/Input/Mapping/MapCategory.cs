namespace Jorvat.Engine.Input;

/// <summary>A group of maps that is switched on and off together. Only user-assignable maps are stored.</summary>
public sealed record MapCategory(int Id, string Name, bool IsUserAssignable, bool StartsEnabled = false);
