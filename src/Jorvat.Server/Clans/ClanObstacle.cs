namespace Jorvat.Server.Clans;

/// <summary>Why a player cannot do what he asks of a clan.</summary>
enum ClanObstacle
{
    NotAllowed,
    LevelTooLow,
    AlreadyInClan,
    InvalidName,
    NameTaken,
    InvalidSlogan,
    NoSuchClan,
    ClanIsFull,
    RejectedLately,
}
