namespace Jorvat.Art.Modelling;

/// <summary>What a face is covered with, which decides how it takes light and paint.</summary>
public enum Coat
{
    Matte,
    Metal,

    /// <summary>Takes the colour and the camouflage of its material; model it nearly white.</summary>
    Paint,
    Glow,

    /// <summary>Sways in the wind and takes the map's leaf tint.</summary>
    Foliage,
}
