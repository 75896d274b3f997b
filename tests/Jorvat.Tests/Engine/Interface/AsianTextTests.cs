/*
 * Checks how Chinese, Japanese and Korean text finds its fonts, breaks into lines and is drawn.
 * Each test registers the language fonts first, inside an isolated run of its own, because the
 * loaded fonts and the preferred one are shared state. Two tests measure whole draw lists, one
 * asks the GlyphSheet directly, and two work on a TextBlock, where '|' in the expected text marks
 * the line breaks.
 */
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Engine;

public class AsianTextTests
{
    [Theory]
    [InlineData("Grüße, Việt, Ёж 😀 ไทย", null, "")]
    [InlineData("전차병", null, "Korean")]
    [InlineData("坦克手", null, "Chinese")]
    [InlineData("戦車兵", null, "Chinese Japanese")]
    [InlineData("戦車兵。", "Japanese", "Japanese")]
    public void A_fallback_is_read_only_when_a_character_needs_it(string text, string? preferred, string loaded) =>
        Isolated.Run(() =>
        {
            LanguageFonts.Register();
            Font.Prefer(FontOf(preferred));
            Hand.Show(Kit.Text("text", text, Theme.Strong));
            // Building the list looks up the letters and so triggers the reading of fallbacks. 戦
            // is a Japanese form: without a preference the Chinese font is read first and then the
            // Japanese one, with it only the latter.
            new DrawList().Build();
            string[] languages = ["Chinese", "Japanese", "Korean"];
            Assert.Equal(loaded, string.Join(' ', languages.Where(language => FontOf(language)!.IsLoaded)));
            // In the first row some character stays unknown to the bold font, and still no
            // fallback is read for it.
            Assert.Equal(loaded != "", text.All(Font.Bold.Has));
        });

    [Fact]
    public void An_ideograph_takes_the_shape_of_the_language_and_is_kept_once_for_all_weights() =>
        Isolated.Run(() =>
        {
            LanguageFonts.Register();
            var sheet = new GlyphSheet();
            var chinese = sheet.Find(Font.Regular, '直', 40, 0);
            Assert.Equal(chinese, sheet.Find(Font.Bold, '直', 40, 0));
            Font.Prefer(FontOf("Japanese"));
            // The same sheet is asked again, so a glyph kept from before the change of preference
            // would show up here.
            Assert.NotEqual(chinese, sheet.Find(Font.Regular, '直', 40, 0));
        });

    [Theory]
    [InlineData("坦克已经|准备就绪")]
    [InlineData("坦克已经|准备就|绪。好")]
    [InlineData("すごいプ|レイ|ヤーっ！")]
    [InlineData("获得了|「金币」")]
    [InlineData("获得了|1200金")]
    [InlineData("전차|준비완료", " ")]
    public void Lines_break_where_the_script_allows(string lines, string joint = "") =>
        Isolated.Run(() =>
        {
            LanguageFonts.Register();
            var text = lines.Replace("|", joint);
            var block = new TextBlock();
            block.Read(text, Font.Regular, colourCodes: false, int.MaxValue);
            // Four full-width letters fit into 4.1. In the second case 绪 moves down although it
            // would fit, because the full stop may not begin a line; likewise an opening bracket
            // may not end one, and 1200 stays whole.
            block.BreakLines(4.1f);
            Assert.Equal(lines, string.Join('|', block.Lines.ToArray().Select(line => text[line.Start..line.End])));
            Assert.False(block.SplitsWord);
        });

    [Theory]
    [InlineData("準備ができました。|出撃しますか？", 9.5f)]
    [InlineData("坦克已经准备就绪，|马上出发。", 9.5f)]
    [InlineData("すごい、あの戦車は|いつも先に来ますね", 9.5f)]
    public void Centred_lines_end_at_a_pause_if_there_is_one(string lines, float width) =>
        Isolated.Run(() =>
        {
            LanguageFonts.Register();
            var text = lines.Replace("|", "");
            var block = new TextBlock();
            block.Read(text, Font.Regular, colourCodes: false, int.MaxValue);
            block.BreakLines(width);
            // Even halves of the second case would be 7 and 7 letters, but the comma wins with 9
            // and 5. In the third, a break after the comma would leave 14 letters, too many for
            // 9.5, so the lines are evened to 9 and 9.
            block.EvenOut(width);
            Assert.Equal(lines, string.Join('|', block.Lines.ToArray().Select(line => text[line.Start..line.End])));
        });

    [Fact]
    public void A_full_page_of_Chinese_loses_no_letter_and_allocates_nothing() =>
        Isolated.Run(() =>
        {
            const int Letters = 2000;
            LanguageFonts.Register();
            Screen.Resize(2560, 1440, fullScreen: false);
            var ideographs = Enumerable.Range('一', 9000).Select(code => (char)code).Where(Font.Regular.Has);
            Hand.Show(Kit.Text("text", string.Concat(ideographs.Take(Letters))).Wrapped(1880));
            var list = new DrawList();
            // The first build fills the sheet and the buffers; only the second is measured.
            // Nothing that allocates may come between the two readings of the counter.
            list.Build();
            var version = list.Glyphs.Version;

            var before = GC.GetAllocatedBytesForCurrentThread();
            list.Build();
            Assert.Equal((before, version), (GC.GetAllocatedBytesForCurrentThread(), list.Glyphs.Version));
            // Four vertices make a quad, and its corners 3 and 1 span the glyph's area in the
            // sheet. Empty areas are dropped, so 2000 distinct places mean that no letter is
            // missing or shares its place.
            var quads = list.Vertices.ToArray().Chunk(4).Where(quad => HasInk(list.Glyphs, quad[3].Uv, quad[1].Uv));
            Assert.Equal(Letters, quads.DistinctBy(quad => quad[0].Uv).Count());
        });

    /// <summary>
    /// Scales the texture coordinates by Side to pixels and searches the area row by row for a byte
    /// other than 0.
    /// </summary>
    static bool HasInk(GlyphSheet sheet, Vector2 from, Vector2 to) =>
        Enumerable
            .Range((int)(from.Y * sheet.Side), (int)((to.Y - from.Y) * sheet.Side))
            .Select(row => row * sheet.Side + (int)(from.X * sheet.Side))
            .Any(start => sheet.Pixels.AsSpan(start, (int)((to.X - from.X) * sheet.Side)).ContainsAnyExcept((byte)0));

    static Font? FontOf(string? language) => Resources.Load<Font>($"Common/Fonts/fnt{language}");
}
