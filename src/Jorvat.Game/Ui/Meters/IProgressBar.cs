namespace Jorvat.Game.Ui;

/// <summary>Shows a share from 0 to 1.</summary>
public interface IProgressBar
{
    float Percentage { get; set; }
}
