/*
 * Copies the held state of the on-screen buttons into the touch controller whenever the input
 * mapping raises SourcesUpdating, and listens only while the component is enabled.
 */
using Jorvat.Game.Controls;

namespace Jorvat.Spares.Controls;

/// <summary>Presses elements of the touch controller while their on-screen buttons are held.</summary>
public sealed class ScreenController : Component
{
    public List<Button> buttons = [];

    protected override void OnEnabled() => InputMapping.SourcesUpdating += OnInputSourceUpdate;

    protected override void OnDisabled() => InputMapping.SourcesUpdating -= OnInputSourceUpdate;

    void OnInputSourceUpdate()
    {
        // Released buttons are written too, as false, which is how an element learns that its
        // button was let go.
        foreach (var button in buttons)
            Input.TouchController.SetButtonById(button.bindingButtonId, button.guiButton.IsPressed);
    }

    public sealed class Button
    {
        [BindingCustomButton(nameof(DefaultBindings), TouchElements.Tag)]
        public required int bindingButtonId;
        public required BaseScreenControl guiButton;
    }
}
