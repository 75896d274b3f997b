using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Vehicle;

/// <summary>Breaks its objects only when it is shot at.</summary>
public sealed class CrashTriggerShot : CrashTriggerBase
{
    public void ReceiveShot() => CallCrash();
}
