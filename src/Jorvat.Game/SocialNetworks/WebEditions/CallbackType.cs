namespace Jorvat.Game.SocialNetworks;

public enum CallbackType
{
    UNKNOWN,

    /// <summary>Goes back to the pool after one answer.</summary>
    DISPOSABLE,

    /// <summary>Hears every answer until it is released.</summary>
    PERMANENT,
}
