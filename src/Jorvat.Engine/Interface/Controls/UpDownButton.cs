using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Shows one object while its item is pressed and another while it is not.</summary>
public class UpDownButton : Component
{
    public required UiItem Item { get; init; }
    public SceneObject? UpState { get; set; }
    public SceneObject? DownState { get; set; }

    protected override void OnEnabled()
    {
        Item.Down += Show;
        Item.Up += Show;
        Show();
    }

    protected override void OnDisabled()
    {
        Item.Down -= Show;
        Item.Up -= Show;
    }

    protected virtual void Show()
    {
        UpState?.IsActive = !Item.IsPressed;
        DownState?.IsActive = Item.IsPressed;
    }
}
