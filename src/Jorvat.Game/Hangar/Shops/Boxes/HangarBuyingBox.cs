// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops.Boxes;

/// <summary>The box that sells the item in view.</summary>
public class HangarBuyingBox : Component
{
    public ProfileInfo.Price? Price { get; set; }
    public bool IsProductVip { get; set; }
}
