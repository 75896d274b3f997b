using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;
using System.Text;

namespace Jorvat.Server.Pages;

/// <summary>Markup made from an interpolated text. Whatever fills a hole is encoded, unless it is markup itself.</summary>
[InterpolatedStringHandler]
sealed class Html(int literalLength, int formattedCount)
{
    readonly StringBuilder text = new(literalLength + 16 * formattedCount);

    public static Html Nothing => new(0, 0);

    public static Html Of(Html markup) => markup;

    /// <summary>For the server's own files.</summary>
    public static Html Trusted(string markup)
    {
        var html = Nothing;
        html.AppendLiteral(markup);
        return html;
    }

    public void AppendLiteral(string markup) => text.Append(markup);

    public void AppendFormatted(Html? markup) => text.Append(markup?.text);

    public void AppendFormatted(IEnumerable<Html> pieces) => text.AppendJoin('\n', pieces);

    public void AppendFormatted(string value) => text.Append(WebUtility.HtmlEncode(value));

    public void AppendFormatted(long value) => text.Append(CultureInfo.InvariantCulture, $"{value}");

    public override string ToString() => text.ToString();
}
