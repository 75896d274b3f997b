namespace Jorvat.Scenes.Ui;

/// <summary>The colours, kinds of text and measures of every page. Measures are interface units: the screen is 1920 wide.</summary>
public static class Theme
{
    public const float Gap = 16;

    /// <summary>Between a panel's edge and its content, and between the screen's edge and a panel.</summary>
    public const float Margin = 28;

    public const float ButtonWidth = 260;
    public const float ControlHeight = 64;
    public const float IconSize = 36;
    public const float TopBarHeight = 88;

    public static readonly Color Ink = Color.Hex(0xEEF2F4);
    public static readonly Color Soft = Color.Hex(0xB0C0CC);
    public static readonly Color Faint = Color.Hex(0x6B8094);
    public static readonly Color Gold = Color.Hex(0xFFCD68);
    public static readonly Color Green = Color.Hex(0x8CD074);
    public static readonly Color Red = Color.Hex(0xF2644E);
    public static readonly Color Blue = Color.Hex(0x60B0D8);
    public static readonly Color Orange = Color.Hex(0xF07C54);

    /// <summary>The sides of a battle, wherever a vehicle or its player is shown. The radar's points are of the same hues.</summary>
    public static readonly Color Friend = Color.Hex(0x6EE04C);
    public static readonly Color Enemy = Color.Hex(0xFF5A40);
    public static readonly Color Night = Color.Hex(0x0A111A);

    /// <summary>Behind bars and lines of text that stand on the world.</summary>
    public static readonly Color Shade = Night with { A = 0.86f };
    public static readonly Color Dimming = Night with { A = 0.68f };
    public static readonly Color Rule = Faint with { A = 0.5f };

    public static readonly TextStyle Logo = new(Font.Bold, 168, Ink);
    public static readonly TextStyle Banner = new(Font.Bold, 76, Ink);
    public static readonly TextStyle Big = new(Font.Bold, 54, Ink);
    public static readonly TextStyle Title = new(Font.Bold, 40, Ink);
    public static readonly TextStyle Heading = new(Font.Bold, 32, Ink);
    public static readonly TextStyle Strong = new(Font.Bold, 27, Ink);
    public static readonly TextStyle Body = new(Font.Regular, 27, Ink);
    public static readonly TextStyle Caption = new(Font.Regular, 23, Soft);
    public static readonly TextStyle Tiny = new(Font.Bold, 19, Soft);
}
