// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Effects;

/// <summary>The strip of running effects.</summary>
public sealed class IEPanel : Component
{
    public static IEPanel? Instance { get; set; }

    public void RemoveCell(int uiId) { }

    public void RemoveAllItemsCells() { }

    public IECell? AddCell(int uiId, string iconName) => null;

    public IECell? GetCell(int uiId) => null;
}
