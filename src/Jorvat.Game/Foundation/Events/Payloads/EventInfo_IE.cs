/*
 * Carries a vehicle effect and a player id for ids 1100 to 1199. A receiver starts from a blank
 * whose effect is null until Read builds it, so a blank cannot be written.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Foundation;

/// <summary>A player id and a vehicle effect. The effect's icon does not travel.</summary>
public sealed class EventInfo_IE(int int1, VehicleEffect effect) : EventInfo
{
    /// <summary>
    /// 4 + 4 + 1 + 1 + 4 + 4 + 8 + 1 + 4 = 31, in the order of Write.
    /// </summary>
    public const int SIZE = 31;

    public int int1 = int1;
    public VehicleEffect effect = effect;

    /// <summary>A blank to decode into.</summary>
    public EventInfo_IE()
        : this(0, null!) { }

    protected override void Write(BinaryWriter writer)
    {
        writer.Write(int1);
        writer.Write(effect.Id);
        writer.Write((byte)effect.Type);
        writer.Write((byte)effect.ModType);
        writer.Write(effect.ModValue);
        writer.Write(effect.Duration);
        writer.Write(effect.StartTime);
        writer.Write((byte)effect.Source);
        writer.Write(effect.ConsumableId);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadInt32();
        // Arguments are evaluated as written here, so their order must follow Write, though they
        // are named.
        effect = new VehicleEffect(
            id: reader.ReadInt32(),
            type: (VehicleEffect.ParameterType)reader.ReadByte(),
            modType: (VehicleEffect.ModifierType)reader.ReadByte(),
            modValue: reader.ReadSingle(),
            duration: reader.ReadSingle(),
            startTime: reader.ReadDouble(),
            source: (BonusType)reader.ReadByte(),
            icon: IECell.IEIcon.None,
            consumableId: reader.ReadInt32()
        );
    }
}
