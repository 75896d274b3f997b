namespace Jorvat.Game.Vehicle;

/// <summary>Breaks its objects only when it is shot at.</summary>
public sealed class CrashTriggerShot : CrashTriggerBase
{
    public void ReceiveShot() => CallCrash();
}
