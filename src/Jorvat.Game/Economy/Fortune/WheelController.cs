/*
 * Draws the wheel of fortune from GameData.roulettItems. InitWheel comes first and gives each
 * sector its atlas, reward and tint; after that the wheel is turned through Angle, and the other
 * methods address a sector by its number, not by its place in the array. SelectAnimation is a
 * routine that has to be run over many frames.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>The drawn wheel: it fills its sectors, finds them by number and lets the winning one pulse.</summary>
public sealed class WheelController : Component
{
    const float PulseStep = 0.1f;

    public required WheelSector[] _wheelSectors;
    public required SpriteAtlas _patternAtlas;
    public required SpriteAtlas _consumableAtlas;
    public required SpriteAtlas _decalAtlas;
    public required SpriteAtlas _bankAtlas;

    /// <summary>The first also serves the kinds that are not listed.</summary>
    public required List<BgTypeToColor> _colors;

    bool _isInit;

    /// <summary>Degrees counter-clockwise, from 0 to below 360.</summary>
    public float Angle
    {
        get;
        set
        {
            // Wrapping keeps the value in range whichever way the wheel is turned: 370 becomes 10
            // and -90 becomes 270.
            field = Maths.Wrap(value, 360);
            SceneObject.LocalRotation = Rotations.About(Vector3.UnitZ, field);
        }
    }

    public void InitWheel()
    {
        // The wheel is filled once; a later call changes nothing, even if the list of items has
        // changed.
        if (_isInit)
            return;
        // Pairs go by position and stop at the shorter side, so surplus sectors or items are left
        // out.
        foreach (var (sector, info) in _wheelSectors.Zip(GameData.roulettItems))
        {
            sector.SetCollectionSprite(GetAtlasFromEntityType(info.entity.type));
            sector.InitSector(info);
            // The colour type is read only after InitSector has handed the sector its item. At
            // least one colour must be listed for the fallback to work.
            sector.SetColor((_colors.Find(entry => entry.Type == sector.GetColorType()) ?? _colors[0]).Color);
        }
        _isInit = true;
    }

    public (float Low, float High) GetAngleBorders(int sectorID) => Sector(sectorID).GetAngleBorders();

    public WheelSector.SectorInfo GetWheelInfo(int sectorID) => Sector(sectorID).GetInfo();

    /// <summary>
    /// Money, and any kind not named here, takes its picture from the bank atlas.
    /// </summary>
    public SpriteAtlas GetAtlasFromEntityType(EntityTypes type) =>
        type switch
        {
            EntityTypes.cam => _patternAtlas,
            EntityTypes.consumable => _consumableAtlas,
            EntityTypes.decal => _decalAtlas,
            _ => _bankAtlas,
        };

    public IEnumerator SelectAnimation(int sectorID)
    {
        var picture = Sector(sectorID).GetSpriteObject();
        // Each frame covers a tenth of the way to the target: 1, 1.06, 1.114 and so on. Such steps
        // approach a target without reaching it, so the targets lie beyond the turning points: 1.6
        // to get past 1.5, then 0.9 to fall below 1 and end the loop.
        for (float scale = 1, target = 1.6f; scale >= 1; scale = Maths.Lerp(scale, target, PulseStep))
        {
            picture.LocalScale = new(scale, scale, 1);
            if (scale > 1.5f)
                target = 0.9f;
            yield return Wait.NextFrame;
        }
        // The last size drawn may lie a little above 1, so the exact size is restored.
        picture.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Throws if no sector bears the number, so callers must pass one that is on the wheel.
    /// </summary>
    WheelSector Sector(int number) => _wheelSectors.First(sector => sector.Number == number);
}
