namespace Jorvat.Game.Backend;

/// <summary>The regions that have a backend of their own. The number is stored on the device.</summary>
public enum WorldRegion
{
    Debug = -1,
    Europe = 0,
    Asia = 1,
}
