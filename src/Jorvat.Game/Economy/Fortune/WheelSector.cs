namespace Jorvat.Game.Economy;

/// <summary>One slice of the drawn wheel, with the picture and the amount of its reward.</summary>
public sealed class WheelSector : Component
{
    /// <summary>Degrees.</summary>
    public const int ANGLE_LOT = 60;

    public required Sprite _sprite;
    public required Sprite _background;
    public required Label _amountLabel;

    BgColorType _type;
    string _name = "";

    /// <summary>What the reward panel shows.</summary>
    public sealed record SectorInfo(Sprite Sprite, string Name, string Amount);

    public int Number { get; private set; }

    public void InitSector(RoulettItemInfo info)
    {
        Number = info.sector;
        _type = info.bgType;
        _sprite.SpriteName = info.entity.GetSprite(useConsumableSpriteWithFrame: false);
        _name = info.entity.Name;
        _amountLabel.Text = info.entity.Text;
    }

    public SectorInfo GetInfo() => new(_sprite, _name, _amountLabel.Text);

    public BgColorType GetColorType() => _type;

    public SceneObject GetSpriteObject() => _sprite.SceneObject;

    /// <summary>The wheel's angles at which this sector is under the pointer.</summary>
    public (float Low, float High) GetAngleBorders() => (ANGLE_LOT * (Number - 1), ANGLE_LOT * Number - 1);

    public void SetCollectionSprite(SpriteAtlas collection) => _sprite.Atlas = collection;

    public void SetColor(Color color) => _background.Color = color;
}
