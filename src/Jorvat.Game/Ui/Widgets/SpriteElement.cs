namespace Jorvat.Game.Ui;

/// <summary>A sprite as an interface element: its text is the name of its picture.</summary>
public sealed class SpriteElement : InterfaceElementBase
{
    /// <summary>Unless it is set, the sprite of its own object.</summary>
    public Sprite? sprite;

    Sprite? Target => sprite ??= SceneObject.Get<Sprite>();

    public override Color GetColor() => Target?.Color ?? Color.White;

    public override void SetColor(Color color) => Target?.Color = color;

    public override string GetText() => Target?.SpriteName ?? "";

    public override void SetText(string text) => Target?.SpriteName = text;
}
