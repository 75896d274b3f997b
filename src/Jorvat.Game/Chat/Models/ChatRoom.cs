namespace Jorvat.Game.Chat;

/// <summary>The kinds of room. In lower case their names are keys of the backend's answers and fields of its calls.</summary>
public enum ChatRoom
{
    /// <summary>Also stands for the public rooms together.</summary>
    Unspecified,
    Country,
    Region,
    City,
    Clan,

    /// <summary>The list of friends, each with his newest message.</summary>
    Friends,

    /// <summary>The conversation with one friend.</summary>
    Friend,
}
