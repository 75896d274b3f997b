// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Kits;

/// <summary>The pages that show what a kit holds.</summary>
public sealed class KitsDetails : Component
{
    public static void Show(BaseKitModel model) => GUIPager.SetActivePage("BaseKit_details", true, true);
}
