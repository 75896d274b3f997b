namespace Jorvat.Game.Hud;

/// <summary>The widgets of the pop-up notice.</summary>
public sealed class BonusNotify
{
    public required SceneObject instance;
    public required Label topText;
    public required Label bottomText;
    public required Sprite bottomSprite;
    public required Sprite bgSprite;

    public void SetDescription(string text) => topText.Text = text;

    public void SetCount(string text) => bottomText.Text = text;

    public void SetSprite(string name) => bottomSprite.SpriteName = name;
}
