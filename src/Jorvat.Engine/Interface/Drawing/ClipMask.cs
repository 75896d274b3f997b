namespace Jorvat.Engine.Interface;

/// <summary>Cuts the object's children to a rectangle. What is cut off cannot be pressed either.</summary>
public sealed class ClipMask : Widget;
