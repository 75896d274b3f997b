using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Vehicle;

/// <summary>A change of one vehicle parameter, at once and for good or for a time.</summary>
public sealed partial class VehicleEffect : IComparable<VehicleEffect>
{
    /// <summary>The HUD cells of consumables are numbered from here, above those of the parameters.</summary>
    const int FirstConsumableCell = 1000;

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

    /// <summary>An id of 0 or less takes a new one.</summary>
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
        (Type, ModType, ModValue) = (type, modType, modValue);
        Duration = duration;
        StartTime = startTime;
        (Source, Icon, ConsumableId) = (source, icon, consumableId);
    }

    /// <summary>Reads an effect as the server's catalogue describes it.</summary>
    public VehicleEffect(Dictionary<string, object?> node, BonusType source, int consumableId)
    {
        Type = node.ExtractOrDefault("parameter", ParameterType.None);
        ModType = node.ExtractOrDefault("modifier", ModifierType.Sum);
        ModValue = node.ExtractOrDefault("value", 0f);
        Duration = node.ExtractOrDefault("duration", 10f);
        (Source, ConsumableId) = (source, consumableId);
    }

    public int Id { get; private set; }
    public ParameterType Type { get; }
    public ModifierType ModType { get; }
    public float ModValue { get; }
    public BonusType Source { get; private set; }
    public IECell.IEIcon Icon { get; }

    /// <summary>-1 for an effect that no consumable gave.</summary>
    public int ConsumableId { get; }

    /// <summary>Seconds; 0 for a change that is never undone.</summary>
    public float Duration
    {
        get;
        set => EndTime = StartTime + (field = value);
    }

    /// <summary>On the network clock.</summary>
    public double StartTime
    {
        get;
        set => EndTime = (field = value) + Duration;
    }

    public double EndTime { get; private set; }
    public float Remain => (float)Math.Max(0, EndTime - Multiplayer.Time);
    public bool MustBeReturned => Duration > 0;

    public bool Lowers => Trend < 0;
    public bool Raises => Trend > 0;

    /// <summary>Effects with the same number share a cell of the HUD strip.</summary>
    public int UI_Id => Source == BonusType.Consumable ? ConsumableId + FirstConsumableCell : (int)Type;
    public string IconName =>
        GameData.consumableInfos.GetValueOrDefault(ConsumableId)?.icon is { Length: > 0 } name ? name : $"{Icon}";

    /// <summary>Whether a peer's effect can be applied without making nonsense of a parameter.</summary>
    public bool IsSound =>
        Enum.IsDefined(Type)
        && Enum.IsDefined(ModType)
        && Enum.IsDefined(Source)
        && float.IsFinite(ModValue)
        && double.IsFinite(EndTime)
        && Duration >= 0;

    /// <summary>One line for a consumable's description, such as "Attack: +50%".</summary>
    public string BonusString
    {
        get
        {
            if (ModType == ModifierType.Sum)
                return $"{Title}: {ModValue.ToString("+0.##;-0.##", GameData.cultureInfo)}";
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

            // Rounded first, or the float nearest to 1.2 would promise 21 %.
            return $"{Title}: {sign}{Math.Ceiling(Math.Round(Math.Abs(change ?? 0) * 100d, 3))}%";
        }
    }

    /// <summary>How many uses of its bonus or consumable this running effect stands for.</summary>
    internal int Uses { get; set; } = 1;

    float Trend =>
        ModType switch
        {
            ModifierType.Sum => ModValue,
            ModifierType.Product => ModValue - 1,
            _ => 0,
        };

    string Title
    {
        get
        {
            var key = Type switch
            {
                ParameterType.Armor => "BaseArmor",
                ParameterType.Attack => "BaseAttack",
                ParameterType.Speed => "BaseSpeed",
                ParameterType.RoF => "BaseROF",
                _ => $"{Type}",
            };
            key = Localizer.ContainsKey(key) ? key : $"{Type}";
            return Localizer.ContainsKey(key) ? Localizer.GetText(key) : key;
        }
    }

    public static void Init() => currentId = 0;

    public static int GetNewId() => ++currentId;

    public void SetId(int newId) => Id = newId;

    public void SetSource(BonusType fromBonus) => Source = fromBonus;

    public void SetEndTime(double time) => EndTime = time;

    /// <summary>A running copy of this effect, which stays a template.</summary>
    public VehicleEffect StartedAs(int id, double startTime) =>
        new(id, Type, ModType, ModValue, Duration, startTime, Source, Icon, ConsumableId);

    public bool ActsLike(VehicleEffect other) =>
        (Type, ModType, ModValue, Duration, Source)
        == (other.Type, other.ModType, other.ModValue, other.Duration, other.Source);

    public int CompareTo(VehicleEffect? other) => EndTime.CompareTo(other?.EndTime);

    public override string ToString() =>
        $"Effect: type:{Type}, modT={ModType}, modVal={ModValue}, dur={Duration}, endTime={EndTime}, Source={Source}, ConsumableId={ConsumableId}";
}
