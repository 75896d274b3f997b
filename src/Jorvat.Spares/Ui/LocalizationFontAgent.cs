using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Gives the label of its object the font of the current language.</summary>
public sealed class LocalizationFontAgent : Component
{
    public void SetFontData(Font? font)
    {
        if (font is not null)
            SceneObject.Require<Label>().Font = font;
    }

    protected override void OnCreated() => Localizer.AddFontAgent(this);

    protected override void OnDestroyed() => Localizer.RemoveFontAgent(this);
}
