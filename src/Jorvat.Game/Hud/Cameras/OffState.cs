namespace Jorvat.Game.Hud.Cameras;

/// <summary>The battle is over; the camera never leaves this state.</summary>
public sealed class OffState(BattleCamera camera) : CameraState(camera);
