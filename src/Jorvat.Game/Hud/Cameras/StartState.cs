namespace Jorvat.Game.Hud;

/// <summary>The camera rests at the map's initial place, with no vehicle to follow.</summary>
public sealed class StartState(BattleCamera camera) : CameraState(camera);
