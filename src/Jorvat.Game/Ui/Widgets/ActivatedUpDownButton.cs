// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Widgets;

/// <summary>A button that is faded and deaf while it is not activated.</summary>
public sealed class ActivatedUpDownButton : UpDownButton
{
    public bool Activated
    {
        get => Item.Enabled;
        set => (Item.Enabled, SceneObject.GetOrAdd<DrawGroup>().Alpha) = (value, value ? 1 : 0.5f);
    }
}
