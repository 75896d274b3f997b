namespace Jorvat.Game.Vehicle.Crashables;

/// <summary>Breaks its objects only when it is shot at.</summary>
public sealed class CrashTriggerShot : CrashTriggerBase
{
    public void ReceiveShot() => CallCrash();
}
