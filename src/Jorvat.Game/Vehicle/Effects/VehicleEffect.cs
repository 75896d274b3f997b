// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Vehicle.Effects;

/// <summary>A change of one vehicle parameter, at once or for a time.</summary>
public sealed class VehicleEffect
{
    public enum ParameterType
    {
        None,
        Armor,
        MaxArmor,
        Attack,
        Speed,
        RoF,
        Regeneration,
        RocketAttack,
        IRCMRoF,
        TakenDamageRatio,
        Shield,
    }

    public enum ModifierType
    {
        Sum,
        Product,
        Exact,
    }

    static int currentId;

    public VehicleEffect(
        int id,
        ParameterType type,
        ModifierType modType,
        float modValue,
        float duration,
        double startTime,
        BonusType source,
        IECell.IEIcon icon,
        int consumableId
    )
    {
        Id = id > 0 ? id : GetNewId();
        Type = type;
        ModType = modType;
        ModValue = modValue;
        Duration = duration;
        StartTime = startTime;
        Source = source;
        Icon = icon;
        ConsumableId = consumableId;
    }

    /// <summary>Reads an effect as the server's catalogue describes it.</summary>
    public VehicleEffect(Dictionary<string, object?> node, BonusType source, int consumableId)
    {
        Type = node.ExtractOrDefault("parameter", ParameterType.None);
        ModType = node.ExtractOrDefault("modifier", ModifierType.Sum);
        ModValue = node.ExtractOrDefault("value", 0f);
        Duration = node.ExtractOrDefault("duration", 10f);
        Source = source;
        ConsumableId = consumableId;
    }

    public int Id { get; }
    public ParameterType Type { get; }
    public ModifierType ModType { get; }
    public float ModValue { get; }
    public float Duration { get; set; }
    public double StartTime { get; set; }
    public BonusType Source { get; }
    public IECell.IEIcon Icon { get; }
    public int ConsumableId { get; }

    /// <summary>One line for a consumable's description, such as "Attack: +50%".</summary>
    public string BonusString
    {
        get
        {
            var change = Type switch
            {
                ParameterType.Armor => ModValue,
                ParameterType.Attack or ParameterType.Speed or ParameterType.RoF or ParameterType.TakenDamageRatio =>
                    ModValue - 1,
                _ => (float?)null,
            };
            var sign = change switch
            {
                null => "",
                < 0 => "-",
                _ => "+",
            };
            return $"{Localizer.GetText(Type.ToString())}: {sign}{MathF.Ceiling(MathF.Abs(change ?? 0) * 100)}%";
        }
    }

    public static int GetNewId() => ++currentId;
}
