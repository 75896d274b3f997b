/*
 * Gives each edition a bit of its own, from 1 to 65536, and puts the store and region marks well
 * above them, so a mask can separate the two parts of a combined value.
 */
namespace Jorvat.Game;

/// <summary>The editions of the game, one bit each; a store or region bit may be added to an edition's.</summary>
[Flags]
public enum Game
{
    /// <summary>
    /// Starts at 1, so a Game left at its default of 0 equals none of these names.
    /// </summary>
    Undefined = 1,
    Brandor = 2,
    Castovel = 4,
    Drimmel = 8,
    Eskarin = 16,
    Fenlo = 32,
    Gorvane = 64,
    Halvic = 128,
    Istrel = 256,
    Jorvat = 512,
    Kelvaro = 1024,
    Lumbrix = 2048,
    Morvane = 4096,
    Nestrel = 8192,
    Ostravel = 16384,
    Pellinor = 32768,
    Quistro = 65536,

    AmazonBuild = 0x100000,
    CNBuild = 0x10000000,

    /// <summary>
    /// The value is 2 | 0x100000 = 0x100002: a mask test for Brandor succeeds on it, while a
    /// comparison with == does not.
    /// </summary>
    BrandorAmazon = Brandor | AmazonBuild,
    CastovelAmazon = Castovel | AmazonBuild,
    DrimmelAmazon = Drimmel | AmazonBuild,
    EskarinAmazon = Eskarin | AmazonBuild,
    FenloAmazon = Fenlo | AmazonBuild,
    GorvaneAmazon = Gorvane | AmazonBuild,
    HalvicAmazon = Halvic | AmazonBuild,
    IstrelAmazon = Istrel | AmazonBuild,
    JorvatAmazon = Jorvat | AmazonBuild,
    KelvaroAmazon = Kelvaro | AmazonBuild,
    LumbrixAmazon = Lumbrix | AmazonBuild,
    MorvaneAmazon = Morvane | AmazonBuild,
    NestrelAmazon = Nestrel | AmazonBuild,
    OstravelAmazon = Ostravel | AmazonBuild,
    PellinorAmazon = Pellinor | AmazonBuild,
    QuistroAmazon = Quistro | AmazonBuild,
    CastovelCN = Castovel | CNBuild,
}
