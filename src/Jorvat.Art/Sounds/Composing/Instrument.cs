namespace Jorvat.Art.Sounds;

/// <summary>Makes one note that is held for so many seconds; it may ring on beyond them.</summary>
delegate Wave Instrument(float hertz, float seconds);
