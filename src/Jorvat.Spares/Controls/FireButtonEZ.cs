namespace Jorvat.Spares.Controls;

/// <summary>The fire button of the EZ interface.</summary>
public sealed class FireButtonEZ : FireButtonCQ;
