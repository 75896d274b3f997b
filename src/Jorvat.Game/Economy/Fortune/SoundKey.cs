namespace Jorvat.Game.Economy.Fortune;

/// <summary>The sounds of the wheel of fortune.</summary>
public enum SoundKey
{
    Spin,
    RotationLoop,
    Stop,
    WinDialog,
    GetReward,
}
