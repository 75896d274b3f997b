namespace Jorvat.Game.Economy;

/// <summary>The sounds of the wheel of fortune.</summary>
public enum SoundKey
{
    Spin,
    RotationLoop,
    Stop,
    WinDialog,
    GetReward,
}
