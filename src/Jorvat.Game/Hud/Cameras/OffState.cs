namespace Jorvat.Game.Hud;

/// <summary>The battle is over; the camera never leaves this state.</summary>
public sealed class OffState(BattleCamera camera) : CameraState(camera);
