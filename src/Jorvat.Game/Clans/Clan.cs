/*
 * Holds a clan's data, read from the backend's fields by Create, and compares by Id alone, so two
 * records stay equal when the score or name differs.
 */
namespace Jorvat.Game.Clans;

/// <summary>A clan as the backend describes it. Two records with one id are the same clan.</summary>
public sealed class Clan : IEquatable<Clan>
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public string Slogan { get; set; } = "";
    public string Image { get; set; } = "";
    public int Place { get; set; }
    public int Score { get; set; }
    public int MembersCount { get; set; }

    public static Clan Create(JsonPrefs reader) =>
        new()
        {
            Id = reader.ValueInt("id"),
            Name = reader.ValueString("name"),
            Slogan = reader.ValueString("slogan"),
            Image = reader.ValueString("image"),
            Place = reader.ValueInt("place"),
            Score = reader.ValueInt("score"),
            MembersCount = reader.ValueInt("membersCount"),
        };

    /// <summary>
    /// A null argument turns this into null == Id, which is false even for an Id of 0.
    /// </summary>
    public bool Equals(Clan? other) => other?.Id == Id;

    public override bool Equals(object? obj) => Equals(obj as Clan);

    /// <summary>
    /// Has to agree with Equals, so it uses Id too; Id must not change while the clan is a key in a
    /// hashed collection.
    /// </summary>
    public override int GetHashCode() => Id;

    public override string ToString() =>
        $"[Clan: Id={Id}, Name={Name}, Slogan={Slogan}, Image={Image}, Place={Place}, Score={Score}, "
        + $"MembersCount={MembersCount}]";
}
