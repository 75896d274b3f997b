namespace Jorvat.Spares.Ui;

/// <summary>Gives access to a button's caption.</summary>
public sealed class LabelButton : Component
{
    /// <summary>Unless it is set, the first label on or below the object.</summary>
    public Label? textMesh;

    public string Text
    {
        get => textMesh?.Text ?? "";
        set => textMesh?.Text = value;
    }

    protected override void OnCreated()
    {
        if ((textMesh ??= SceneObject.GetBelow<Label>()) is null)
            DT.LogError(SceneObject, "No TextMesh reference. Trying to find.");
    }
}
