/*
 * Stores a whole layout as one JSON text under either of two settings keys, and the isDefault flag
 * picks the same key for loading and saving.
 */
using System.Text.Json;
using Jorvat.Game.Controls;

namespace Jorvat.Spares.Controls;

/// <summary>The older stored form of the layout, with all controls in one record.</summary>
public sealed class ButtonSettingsJSON
{
    const string CurrentKey = "ButtonSettings";
    const string DefaultKey = "DefaultButtonSettings";

    /// <summary>
    /// The JSON names come from these field names, so renaming one loses its stored value.
    /// System.Text.Json omits fields by default, so writing them depends on TransformClass.Format.
    /// </summary>
    public Vector3 fire_pos,
        zoom_pos,
        joystick_pos,
        bonus1_pos,
        bonus2_pos,
        bonus3_pos,
        autoMove_pos,
        rotationView_pos;
    public Vector3 fire_s,
        zoom_s,
        joystick_s,
        bonus1_s,
        bonus2_s,
        bonus3_s,
        autoMove_s,
        rotationView_s;

    public static bool HasDefault => SettingsStore.Has(DefaultKey);

    public static ButtonSettingsJSON? Load(bool isDefault) =>
        TransformClass.Read<ButtonSettingsJSON>(SettingsStore.GetText(isDefault ? DefaultKey : CurrentKey));

    public void Save(bool isDefault) =>
        SettingsStore.SetText(
            isDefault ? DefaultKey : CurrentKey,
            JsonSerializer.Serialize(this, TransformClass.Format)
        );
}
