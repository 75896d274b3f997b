namespace Jorvat.Game.Ui;

/// <summary>One face for the colour and the text of a sprite or a label.</summary>
public class InterfaceElementBase : Component
{
    public virtual Color GetColor() => Color.White;

    public virtual void SetColor(Color color) { }

    public virtual string GetText() => "";

    public virtual void SetText(string text) { }
}
