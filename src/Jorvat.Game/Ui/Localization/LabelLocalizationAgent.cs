// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Localization;

/// <summary>Fills its label with the text whose key is its object's name.</summary>
public sealed class LabelLocalizationAgent : Component
{
    protected override void OnCreated() => SceneObject.Require<Label>().Text = Localizer.GetText(SceneObject.Name);
}
