namespace Jorvat.Game.Economy;

/// <summary>The tint that a page gives to one kind of background.</summary>
public sealed record BgTypeToColor(BgColorType Type, Color Color);
