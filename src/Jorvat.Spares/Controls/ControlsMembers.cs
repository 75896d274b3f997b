using Jorvat.Game.Controls;
using Jorvat.Spares.Ui;

namespace Jorvat.Spares.Controls;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class ControlsMembers
{
    const float joystickAreaIncreaseKoef = 0.15f;

    extension(JoystickController controller)
    {
        /// <summary>The joystick's rectangle on the screen, with a margin.</summary>
        public Rect Area => controller.Coord().Grown(joystickAreaIncreaseKoef * controller.boundingSprite.Height);
    }

    extension(LoadBindingMaps)
    {
        public static void ResetOnDefault()
        {
            StoredBindings.LoadDefaults();
            StoredBindings.SaveAllMaps();
        }
    }

    extension(Input)
    {
        public static bool GetButtonUp(string actionName) => Input.InputPlayer.GetButtonUp(actionName);
    }

    extension(TransformClass stored)
    {
        /// <summary>Takes the stored position as one in the world.</summary>
        public void ApplyTo(SceneObject target)
        {
            target.Position = stored.localPosition;
            target.LocalScale = stored.localScale;
        }
    }

    extension(AdvancedSettingsUserInput page)
    {
        public MaskAlign? maskAlign => page.SceneObject.GetBelow<MaskAlign>();
    }
}
