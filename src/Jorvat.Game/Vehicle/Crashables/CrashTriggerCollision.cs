namespace Jorvat.Game.Vehicle;

/// <summary>Breaks its objects when anything touches it.</summary>
public sealed class CrashTriggerCollision : CrashTriggerBase
{
    protected override void OnCollisionEntered(Collision collision) => CallCrash();

    protected override void OnTriggerEntered(Collider other) => CallCrash();
}
