/*
 * Pushes the text, colour and local position of one state onto its element, in that order,
 * skipping each aspect that is null.
 */
namespace Jorvat.Game.Ui;

/// <summary>The look of one element in one state.</summary>
public sealed record ElementState(InterfaceElementBase element, ElementStateData stateData)
{
    public void Apply()
    {
        if (stateData.text is { } text)
            element.SetText(text);
        if (stateData.color is { } color)
            element.SetColor(color);
        if (stateData.localPosition is { } position)
            element.SceneObject.LocalPosition = position;
    }
}
