/*
 * Turns the frame's keyboard input into edits and caret moves while the field has focus. OnFrame
 * calls ReadKeys, which takes typed text first, then the composition, then pressed and repeated
 * keys. Typing, deleting, cutting and pasting all go through Type, which replaces the selection
 * between caret and selectionStart and hands the result to Edit.
 */
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;

namespace Jorvat.Engine.Interface;

public sealed partial class TextField
{
    void ReadKeys()
    {
        if (Keyboard.Typed.Length > 0)
            Type(Keyboard.Typed);
        if (Keyboard.Composition != composition)
            Compose(Keyboard.Composition);
        foreach (var key in Keyboard.Pressed)
            Strike(Keyboard.LetterOn(key));
        foreach (var key in Keyboard.RepeatedKeys)
            Strike(Keyboard.LetterOn(key));
    }

    void Strike(Key key)
    {
        switch (key)
        {
            // With a selection and no Shift, an arrow only collapses it to that end.
            case Key.Left or Key.Right when caret != selectionStart && !Keyboard.Shift:
                MoveCaret(key == Key.Left ? Selection.From : Selection.To, select: false);
                break;
            case Key.Left or Key.Right:
                MoveCaret(Neighbour(key == Key.Left ? -1 : 1), Keyboard.Shift);
                break;
            case Key.Up or Key.Down when Label.Wraps:
                MoveCaret(
                    Label.GapNearest(Label.GapAt(caret) + new Vector2(0, key == Key.Up ? 1 : -1) * Label.LinePitch),
                    Keyboard.Shift
                );
                break;
            case Key.Home or Key.End:
                MoveCaret(key == Key.Home ? 0 : text.Length, Keyboard.Shift);
                break;
            case Key.Backspace or Key.Delete:
                // Selects the neighbouring letter or word first, so that typing nothing removes
                // it. At the end of the text the caret is clamped and nothing goes.
                if (caret == selectionStart)
                    MoveCaret(Neighbour(key == Key.Backspace ? -1 : 1), select: true);
                Type("");
                break;
            case Key.Enter or Key.KeypadEnter when Label.Wraps:
                Type("\n");
                break;
            case Key.A when Keyboard.Control:
                (selectionStart, caret) = (0, text.Length);
                break;
            case Key.C or Key.X when Keyboard.Control && !IsPassword && caret != selectionStart:
                HostServices.Current.Window.Clipboard = text[Selection.From..Selection.To];
                if (key == Key.X)
                    Type("");
                break;
            case Key.V when Keyboard.Control:
                Type(HostServices.Current.Window.Clipboard);
                break;
        }
    }

    /// <summary>The next place of the caret in a direction: a letter away, or a word with Control.</summary>
    int Neighbour(int step)
    {
        // May step outside the text, as MoveCaret clamps it. With Control it stops where a word
        // starts: from 7 in "one two" back to 4.
        var index = caret + step;
        while (Keyboard.Control && index > 0 && index < text.Length && !(text[index - 1] == ' ' && text[index] != ' '))
            index += step;
        return index;
    }

    /// <summary>Shows at the caret what is not yet part of the text.</summary>
    void Compose(string unfinished)
    {
        // The composition is shown at the caret, so the selection it replaces must go first.
        if (caret != selectionStart)
            Type("");
        composition = unfinished;
        ShowText();
    }

    /// <summary>Replaces the selection with as much of a text as there is room for.</summary>
    void Type(string typed)
    {
        var (from, to) = Selection;
        // The selection's own length counts as room: with 250 of 256 letters and 4 selected, 10
        // fit.
        var kept = string.Concat(
            typed
                .Select(letter => letter is '\n' or '\t' && !Label.Wraps ? ' ' : letter)
                .Where(letter => letter == '\n' || !(char.IsControl(letter) || char.IsSurrogate(letter)))
                .Take(MaxLength - text.Length + to - from)
        );
        // Edit returns early if the text stays the same, so the selection is collapsed here.
        MoveCaret(to, select: false);
        Edit(text[..from] + kept + text[to..], from + kept.Length);
    }
}
