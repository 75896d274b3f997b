/*
 * Turns a TankData into bytes and back. Serialize passes the fields one by one to a RecordWriter,
 * and Deserialize takes them from a RecordReader in the same order. No field names are passed, so
 * the sequence of calls and their types are the format. A field that is added, moved or retyped in
 * one method needs the same change in the other, or the fields after it are read from the wrong
 * bytes.
 */
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Data;

public sealed partial class TankData
{
    /// <summary>
    /// Length of the zero bytes that close the record. They carry no field, and Deserialize stops
    /// before them.
    /// </summary>
    const int PaddingBytes = 8;

    public static byte[] Serialize(TankData data) =>
        new RecordWriter()
            .Int(data.playerId)
            .Int(data.playerLevel)
            .Text(data.playerName)
            .Text(data.country)
            .Int(data.maxArmor)
            .Int(data.armor)
            .Int(data.attack)
            .Int(data.rocketAttack)
            .Float(data.speed)
            .Float(data.rof)
            .Float(data.ircmRof)
            .Int(data.magazine)
            .Float(data.reloadTime)
            .Bool(data.newbie)
            .Int((int)data.socialPlatform)
            .Text(data.socialUID)
            .Int(data.patternId)
            .Int(data.teamId)
            .Int(data.decalId)
            .Bool(data.hideMyFlag)
            .Int(data.profileId)
            .Bool(data.vip)
            .Text(data.clanName)
            .Int(data.regeneration)
            .Int(data.shield)
            .Float(data.takenDamageRatio)
            .Bytes(new byte[PaddingBytes])
            .ToArray();

    /// <summary>Reads another player's record; null when the bytes end before the fields they announce.</summary>
    public static TankData? Deserialize(byte[] bytes)
    {
        var reader = new RecordReader(bytes);
        // An object initialiser runs its assignments from top to bottom, so these lines must stay
        // in the order of Serialize. An empty clan name becomes null, which leaves "no clan" a
        // single form for the readers of the result.
        var data = new TankData
        {
            playerId = reader.Int(),
            playerLevel = reader.Int(),
            playerName = reader.Text(),
            country = reader.Text(),
            maxArmor = reader.Int(),
            armor = reader.Int(),
            attack = reader.Int(),
            rocketAttack = reader.Int(),
            speed = reader.Float(),
            rof = reader.Float(),
            ircmRof = reader.Float(),
            magazine = reader.Int(),
            reloadTime = reader.Float(),
            newbie = reader.Bool(),
            socialPlatform = (SocialPlatform)reader.Int(),
            socialUID = reader.Text(),
            patternId = reader.Int(),
            teamId = reader.Int(),
            decalId = reader.Int(),
            hideMyFlag = reader.Bool(),
            profileId = reader.Int(),
            vip = reader.Bool(),
            clanName = reader.Text() is { Length: > 0 } clan ? clan : null,
            regeneration = reader.Int(),
            shield = reader.Int(),
            takenDamageRatio = reader.Float(),
        };
        // Asked once, after the last field: a short record is first filled and then dropped whole,
        // so no half-read data reaches the caller.
        return reader.IsMalformed ? null : data;
    }
}
