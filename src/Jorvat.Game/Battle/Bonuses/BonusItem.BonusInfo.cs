using System.Buffers.Binary;
using Jorvat.Game.Data;

namespace Jorvat.Game.Battle;

public sealed partial class BonusItem
{
    /// <summary>What a bonus is made with on every client.</summary>
    public sealed class BonusInfo(int amount = 0, int pointIndex = 0, double appearanceTime = 0, int ownerId = 0)
    {
        public int amount = amount;

        /// <summary>Seconds of the network clock.</summary>
        public double appearanceTime = appearanceTime;

        /// <summary>The bonus point it occupies; 0 for none.</summary>
        public int pointIndex = pointIndex;

        /// <summary>The player whose vehicle dropped it; 0 for a map bonus.</summary>
        public int ownerId = ownerId;

        public static byte[] Serialize(BonusInfo info)
        {
            // The time alone travels little-endian.
            Span<byte> time = stackalloc byte[sizeof(double)];
            BinaryPrimitives.WriteDoubleLittleEndian(time, info.appearanceTime);
            var writer = new RecordWriter().Int(info.amount).Bytes(time).Int(info.ownerId);
            return (info.pointIndex > 0 ? writer.Int(info.pointIndex) : writer).ToArray();
        }

        public static BonusInfo? Deserialize(byte[] bytes)
        {
            var reader = new RecordReader(bytes);
            var info = new BonusInfo(reader.Int());
            BinaryPrimitives.TryReadDoubleLittleEndian(reader.Bytes(sizeof(double)), out info.appearanceTime);
            info.ownerId = reader.Int();
            info.pointIndex = reader.IsAtEnd ? 0 : reader.Int();
            return reader.IsMalformed ? null : info;
        }
    }
}
