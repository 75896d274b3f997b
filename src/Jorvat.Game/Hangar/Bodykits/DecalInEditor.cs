namespace Jorvat.Game.Hangar;

/// <summary>A decal has no art of its own here: each vehicle's sticker knows where to find it.</summary>
public sealed class DecalInEditor : BodykitInEditor;
