/*
 * Carries one flag as a single byte; a receiver decodes ids 900 to 999 into this type.
 */
namespace Jorvat.Game.Foundation;

/// <summary>A flag.</summary>
public sealed class EventInfo_B(bool bool1 = false) : EventInfo
{
    public bool bool1 = bool1;

    public override string ToString() => $"EventInfo_B: bool1 = {bool1}";

    protected override void Write(BinaryWriter writer) => writer.Write(bool1);

    protected override void Read(BinaryReader reader) => bool1 = reader.ReadBoolean();
}
