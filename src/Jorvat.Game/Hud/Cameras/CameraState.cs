namespace Jorvat.Game.Hud;

/// <summary>One way in which the battle camera moves.</summary>
public abstract class CameraState(BattleCamera camera)
{
    protected BattleCamera Camera => camera;

    /// <summary>Runs once a frame, after everything else has moved.</summary>
    public virtual void CameraMotion() { }

    /// <summary>Runs when the state is entered.</summary>
    public virtual void OnStateChanged() { }
}
