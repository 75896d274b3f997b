namespace Jorvat.Engine.Input;

/// <summary>
/// A device that code presses, such as the on-screen controls. Write it during
/// <see cref="InputMapping.SourcesUpdating"/>: it is released just before, so a writer that stops leaves nothing held.
/// </summary>
public sealed class VirtualController(string tag, params IReadOnlyList<VirtualElement> elements)
    : InputController(ControllerKind.Custom, tag)
{
    readonly float[] values = new float[elements.Count];
    readonly Dictionary<int, int> slotOfId = elements.Index().ToDictionary(slot => slot.Item.Id, slot => slot.Index);
    readonly Dictionary<string, int> slotOfName = elements
        .Index()
        .ToDictionary(slot => slot.Item.Name, slot => slot.Index);
    readonly int[] buttonSlots =
    [
        .. elements.Index().Where(slot => slot.Item.Kind == ActionKind.Button).Select(slot => slot.Index),
    ];

    public string Tag => HardwareId;

    public void SetAxis(string name, float value) => Set(slotOfName.GetValueOrDefault(name, -1), value);

    public void SetButton(string name, bool pressed) => SetAxis(name, pressed ? 1 : 0);

    public void SetButtonById(int id, bool pressed) => Set(slotOfId.GetValueOrDefault(id, -1), pressed ? 1 : 0);

    /// <param name="index">Counts the buttons only, in their order.</param>
    public void SetButtonAt(int index, bool pressed) =>
        Set((uint)index < buttonSlots.Length ? buttonSlots[index] : -1, pressed ? 1 : 0);

    internal void Release() => Array.Clear(values);

    internal override float Read(InputBinding binding) =>
        slotOfId.TryGetValue(binding.ElementId, out var slot) ? values[slot] : 0;

    /// <summary>Elements that the configuration leaves out take no notice of what is written to them.</summary>
    void Set(int slot, float value)
    {
        if (slot >= 0)
            values[slot] = float.IsNaN(value) ? 0 : Math.Clamp(value, -1, 1);
    }
}
