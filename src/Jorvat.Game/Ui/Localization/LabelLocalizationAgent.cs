namespace Jorvat.Game.Ui;

/// <summary>Fills the label of its object, or the placeholder of its text field, from a text key.</summary>
public class LabelLocalizationAgent : Component
{
    /// <summary>Without one, the object's name is the key.</summary>
    public string? key;
    public bool isUpperCase;

    Label? textMesh;
    TextField? textInput;

    public string Key => string.IsNullOrEmpty(key) ? SceneObject.Name : key;

    /// <summary>Takes the place of "%%0".</summary>
    public string? Parameter
    {
        get;
        set
        {
            field = value;
            LocalizeLabel();
        }
    }

    public void LocalizeLabel()
    {
        textMesh?.Text = isUpperCase ? GetLocalizedString().ToUpperInvariant() : GetLocalizedString();
        textInput?.Placeholder?.Text = GetLocalizedString();
    }

    public virtual string GetLocalizedString() => Localizer.GetText(Key, Parameter);

    public Font? GetFont() => (textMesh ?? textInput?.Label)?.Font;

    protected override void OnCreated()
    {
        textMesh = SceneObject.Get<Label>();
        textInput = SceneObject.Get<TextField>();
        if (textMesh is null && textInput is null)
            Destroy();
        else
            Localizer.AddLabelAgent(this);
    }

    protected override void OnDestroyed() => Localizer.RemoveLabelAgent(this);
}
