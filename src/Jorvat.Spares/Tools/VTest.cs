namespace Jorvat.Spares.Tools;

/// <summary>The calls of the overlay that watches values. This client ships without the overlay, so they do nothing.</summary>
public static class VTest
{
    public static void Init() { }

    public static void SetViewGroup(string group, bool visible) { }

    public static void SetView(bool visible) { }

    public static void SetOrdGroup(string group, int order) { }

    public static void Show(string name, object? value) { }

    public static void ShowG(string group, string name, object? value) { }

    public static void SetSepLastVar() { }

    public static void CounterG(string group, string name) { }

    public static void ResetCounterG(string group, string name) { }

    public static void AddBtn(string name, Action action) { }
}
