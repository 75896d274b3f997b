namespace Jorvat.Scenes.Ui;

/// <summary>A kind of text. Pages take one from the <see cref="Theme"/>.</summary>
public sealed record TextStyle(Font Font, float Size, Color Color);
