namespace Jorvat.Game.Hud;

/// <summary>The widgets of the pop-up notice.</summary>
public sealed class BonusNotify
{
    public required SceneObject instance;

    /// <summary>Holds both texts.</summary>
    public required SceneObject texts;
    public required Label topText;
    public required Label bottomText;
    public required Sprite bottomSprite;
    public required Sprite bgSprite;

    /// <summary>A single line stands in the middle of the plate.</summary>
    public void MakeRoom(bool forTwoLines) =>
        texts.LocalPosition = new(0, forTwoLines ? 0 : -topText.FontSize * Font.LineHeight / 2, 0);

    public void SetDescription(string text) => topText.Text = text;

    public void SetCount(string text) => bottomText.Text = text;

    public void SetSprite(string name) => bottomSprite.SpriteName = name;
}
