namespace Jorvat.Game.Data;

/// <summary>The interface skin of each edition; its name is also the edition's resources folder.</summary>
public enum Interface
{
    Castovel = 0,
    Drimmel = 1,
    Eskarin = 2,
    Fenlo = 3,
    Gorvane = 4,
    Halvic = 5,
    Istrel = 6,
    Jorvat = 7,
    Kelvaro = 9,
    Brandor = 10,
    Lumbrix = 11,
    Morvane = 12,
    Nestrel = 13,
    Ostravel = 14,
    Pellinor = 15,
    Quistro = 16,
}
