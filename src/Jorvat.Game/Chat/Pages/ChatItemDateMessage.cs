using Jorvat.Game.Tools;

namespace Jorvat.Game.Chat;

/// <summary>The line with a date that comes before a day's first message.</summary>
public sealed class ChatItemDateMessage : Component
{
    public required Label dateMessageLabel;

    public void Init(DateTime date) => dateMessageLabel.Text = Clock.GetDateString(date);
}
