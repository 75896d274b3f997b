using System.Buffers.Binary;
using System.Text;
using Jorvat.Game.Data;

namespace Jorvat.Game.Battle;

/// <summary>The country of one team of a room, empty when the team is open to anyone, and its live players.</summary>
public sealed class RoomCountryInfo(string countryName = "", int players = 0)
{
    const int NameBytes = 2;

    public string countryName = countryName;
    public int players = players;

    public RoomCountryInfo(RoomCountryInfo other, int playersDelta)
        : this(other.countryName, other.players + playersDelta) { }

    /// <summary>The team is open to every country.</summary>
    public bool IsShared => string.IsNullOrEmpty(countryName);

    public bool DoesForCountry(string? countryCode) =>
        IsShared || MatchMaker.GetCorrectCountryForTeam(countryCode) == countryName;

    public static byte[] Serialize(RoomCountryInfo info)
    {
        // The name's length alone travels little-endian, and a short name is padded.
        var name = Encoding.UTF8.GetBytes(info.countryName);
        return new RecordWriter()
            .Int(info.players)
            .Int(BinaryPrimitives.ReverseEndianness(name.Length))
            .Bytes(name)
            .Bytes(new byte[Math.Max(0, NameBytes - name.Length)])
            .ToArray();
    }

    public static RoomCountryInfo? Deserialize(byte[] bytes)
    {
        var reader = new RecordReader(bytes);
        var players = reader.Int();
        var name = reader.Bytes(BinaryPrimitives.ReverseEndianness(reader.Int()));
        return reader.IsMalformed ? null : new RoomCountryInfo(Encoding.UTF8.GetString(name), players);
    }

    public override string ToString() => $"RoomCountryInfo (country='{countryName}', players={players})";
}
