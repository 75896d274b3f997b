namespace Jorvat.Game.Ui;

/// <summary>A label as an interface element.</summary>
public sealed class TextMeshElement : InterfaceElementBase
{
    /// <summary>Unless it is set, the label of its own object.</summary>
    public Label? textMesh;

    Label? Target => textMesh ??= SceneObject.Get<Label>();

    public override Color GetColor() => Target?.Color ?? Color.White;

    public override void SetColor(Color color) => Target?.Color = color;

    public override string GetText() => Target?.Text ?? "";

    public override void SetText(string text) => Target?.Text = text;
}
