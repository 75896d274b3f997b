using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Toggles of which one, or none, is on. A click on the one that is on changes nothing.</summary>
public sealed class ToggleGroup : Component
{
    public const int None = -1;

    readonly List<Toggle> toggles = [];

    /// <summary>Raised whenever another toggle is selected, by the player or by code.</summary>
    public event Action<ToggleGroup>? Changed;

    /// <summary>Setting the list silently selects the first toggle that is on.</summary>
    public IReadOnlyList<Toggle> Toggles
    {
        get => toggles;
        set
        {
            Toggle[] replacements = [.. value];
            toggles.ForEach(toggle => toggle.Group = null);
            toggles.Clear();
            selected = None;
            Array.ForEach(replacements, Add);
        }
    }

    int selected = None;

    /// <summary>Any index outside the list selects none.</summary>
    public int SelectedIndex
    {
        get => selected;
        set
        {
            var before = selected;
            selected = value >= 0 && value < toggles.Count ? value : None;
            for (var i = 0; i < toggles.Count; i++)
                if (i != selected && toggles[i] != null)
                    toggles[i].Switch(false);
            Selected?.Switch(true);
            if (selected != before)
                Changed?.Invoke(this);
        }
    }

    public Toggle? Selected
    {
        get => selected == None ? null : toggles[selected];
        set => SelectedIndex = value is null ? None : toggles.IndexOf(value);
    }

    public void Add(Toggle toggle)
    {
        toggle.Group = this;
        toggle.IsOn &= selected == None;
        if (toggle.IsOn)
            selected = toggles.Count;
        toggles.Add(toggle);
    }
}
