using System.Diagnostics.CodeAnalysis;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>A vehicle in the shop's strip. It owns the player's record of that vehicle.</summary>
[SuppressMessage("Design", "CA1001", Justification = "VehicleShop disposes of it.")]
public class VehicleShopItemCell : ShopItemCell
{
    const string BUTTON_NAME_PREFIX = "btnVehicle";

    public required SceneObject sprDoubleExp;

    /// <summary>On a vehicle that the player owns but does not drive.</summary>
    public SceneObject? ownedMark;
    public SceneObject? inUseMark;
    public ActivatedUpDownButton? comingSoonActivationScript;

    /// <summary>One for each vehicle group, the first group first; so are the colours.</summary>
    public SceneObject[] objectsForTankGroups = [];
    public Color[] colorsForGroups = [];
    public bool useColoringForVehicleTypeIcons;
    public Sprite[] vehicleTypeSprites = [];

    UserVehicle? record;

    public UserVehicle UserVehicle => record ?? throw new InvalidOperationException("The cell shows no vehicle yet.");

    protected override string ButtonNamePrefix => BUTTON_NAME_PREFIX;

    /// <summary>Reads the vehicle from the profile again.</summary>
    public void Renew() => Show(ShopItem!);

    public void WearFittedBodykits()
    {
        UserVehicle.TryOnCamouflage(PatternPool.Instance?.GetItemById(UserVehicle.Upgrades.CamouflageId));
        UserVehicle.TryOnDecal(DecalPool.Instance?.GetItemById(UserVehicle.Upgrades.DecalId));
    }

    public void ShowOwnership()
    {
        var inUse = UserVehicle.Info.id == ProfileInfo.CurrentVehicle;
        inUseMark?.IsActive = inUse;
        ownedMark?.IsActive = UserVehicle.Info.IsPurchased && !inUse;
    }

    protected override void Show(IShopItem item)
    {
        base.Show(item);
        var info = (VehicleInfo)item;
        var model = HangarVehiclesHolder.GetByIdOrDefault(info.id)!;
        record?.Dispose();
        record = new UserVehicle(info, model, ProfileInfo.vehicleUpgrades.GetValueOrDefault(info.id));

        // Other models get their paint when they are loaded, and in the paint shops the player is trying some on.
        if (model.SceneObject.IsActive && GUIPager.ActivePageName is not (PatternShop.PageName or DecalShop.PageName))
            WearFittedBodykits();

        sprDoubleExp.IsActive = ProfileInfo.doubleExpVehicles.Contains(info.id);
        ShowOwnership();
        if (!info.isComingSoon)
            sprImage.SpriteName = model.TechnicalName;
        sprLockedImage?.SpriteName = model.TechnicalName;
        comingSoonActivationScript?.Activated = info.isComingSoon;
        ShowClassAndGroup(info);
    }

    void ShowClassAndGroup(VehicleInfo info)
    {
        var group = info.vehicleGroup - 1;
        HelpTools.SetSpriteToAllSpritesInCollection(
            vehicleTypeSprites,
            $"vehicleTypeIcon_{info.tankType.ToString().ToLowerInvariant()}"
        );
        if (useColoringForVehicleTypeIcons && group >= 0 && group < colorsForGroups.Length)
            HelpTools.SetColorToAllSpritesInCollection(vehicleTypeSprites, colorsForGroups[group]);
        foreach (var (index, mark) in objectsForTankGroups.Index())
            mark.IsActive = index == group;
    }
}
