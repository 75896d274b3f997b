/*
 * Looks up the first binding of one action that has a real key, and hides the hint if there is
 * none or the platform shows joysticks.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Controls;

/// <summary>Shows beside a control the key that is bound to its action.</summary>
public sealed class HintManager : Component
{
    public required SceneObject wrapper;
    public required Label label;
    public required int actionId;

    public void Initialize()
    {
        // A null TankKeys also gives null here, so the hint is hidden.
        var bound = StoredBindings.TankKeys?.Bindings.FirstOrDefault(binding =>
            binding.ActionId == actionId && binding.Key != Key.None
        );
        wrapper.IsActive = bound is not null && !GameData.IsTargetPlatformForShowingJoysticks;
        if (bound is not null)
            label.Text = KeyNames.HintOf(bound.Key);
    }
}
