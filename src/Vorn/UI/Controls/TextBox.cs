using System.Text;

namespace Vorn;

/// <summary>A line of text that the player types.</summary>
public sealed class TextBox : Component, IPointerClick
{
    const float Blink = 0.5f;
    const float FirstRepeat = 0.4f;
    const float Repeat = 0.04f;

    string text = "";
    Label? label;
    Label? placeholder;
    Label? fullSign;
    readonly TextWindow window = new();
    int caret;

    /// <summary>Letters that the input method has not turned into words yet. They are no part of the text.</summary>
    string composing = "";

    /// <summary>The caret's index in <see cref="composing"/>.</summary>
    int composingCaret;
    bool isFull;
    float blinked;
    float held;
    Key repeating;

    [Data]
    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (MaxLength > 0 && value.Length > MaxLength)
                value = value[..EndOfRune(value, MaxLength)];
            if (text == value)
                return;

            text = value;
            caret = text.Length;
            isFull = false;
            Show();
            if (IsReady)
                Changed.Invoke(text);
        }
    }

    [Data]
    public Label? Label
    {
        get => label;
        set
        {
            label = value;
            Show();
        }
    }

    /// <summary>Shown while there is no text and the box does not have the focus.</summary>
    [Data]
    public Label? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    /// <summary>
    /// Shown while the box has the focus and the text that was typed last did not fit into <see cref="MaxLength"/>.
    /// </summary>
    [Data]
    public Label? FullSign
    {
        get => fullSign;
        set
        {
            fullSign = value;
            Show();
        }
    }

    /// <summary>0 sets no limit.</summary>
    [Data]
    public int MaxLength { get; set; }

    [Data]
    public bool Interactable { get; set; } = true;

    /// <summary>Called with the new text.</summary>
    [Data]
    public Calls Changed { get; } = new();

    /// <summary>
    /// Called with the text when typing ends: by Enter, by a press elsewhere, or because another box takes the focus.
    /// </summary>
    [Data]
    public Calls Submitted { get; } = new();

    /// <summary>Called after <see cref="Submitted"/> when it was Enter that ended the typing.</summary>
    [Data]
    public Calls Entered { get; } = new();

    public bool HasFocus => Focused == this;

    /// <summary>The box that the player types into. Null if there is none.</summary>
    public static TextBox? Focused => Engine.Current?.Canvases.Focus;

    public void OnPointerClick(PointerEvent e) => TakeFocus();

    /// <summary>From now on keys write into this box, with the caret at the end of its text.</summary>
    public void TakeFocus()
    {
        if (!IsLive || !Interactable || HasFocus)
            return;

        Engine.Current!.Canvases.Focus?.End();
        Engine.Current.Canvases.Focus = this;
        caret = text.Length;
        composing = "";
        composingCaret = 0;
        isFull = false;
        Show();
    }

    /// <summary>Called when a pointer goes down: ends the typing if the press was not on this box.</summary>
    internal void LookAway(Node? hit)
    {
        for (var node = hit; node is not null; node = node.Parent)
            if (node == Node)
                return;
        End();
    }

    void End()
    {
        if (!HasFocus)
            return;

        Engine.Current!.Canvases.Focus = null;
        Show();
        Submitted.Invoke(text);
    }

    /// <summary>Handles typed text and keys. Called once a frame while the box has the focus.</summary>
    internal void Type(float delta)
    {
        if (composing != Input.Composing || composingCaret != Input.ComposingCaret)
        {
            composing = Input.Composing;
            composingCaret = Input.ComposingCaret;
            blinked = 0;
            Show();
        }
        if (Input.Typed != "")
            Insert(Input.Typed);
        if (Input.Held(Key.Control) && Input.Down(Key.V))
            Insert(Engine.Current!.Platform.Clipboard);
        if (Presses(Key.Backspace, delta) && caret > 0)
            Remove(StartOfRune(caret - 1), caret);
        if (Presses(Key.Delete, delta) && caret < text.Length)
            Remove(caret, EndOfRune(text, caret + 1, true));
        int before = caret;
        if (Presses(Key.Left, delta) && caret > 0)
            caret = StartOfRune(caret - 1);
        if (Presses(Key.Right, delta) && caret < text.Length)
            caret = EndOfRune(text, caret + 1, true);
        if (Input.Down(Key.Home))
            caret = 0;
        if (Input.Down(Key.End))
            caret = text.Length;

        blinked += delta;
        if (caret != before)
            blinked = 0;
        if (caret != before || blinked % Blink < delta)
            Show();
        if (!Input.Down(Key.Enter))
            return;

        End();
        Entered.Invoke(text);
    }

    /// <summary>Returns true when the key goes down, and then at intervals while it is held.</summary>
    bool Presses(Key key, float delta)
    {
        if (Input.Down(key))
        {
            repeating = key;
            held = -FirstRepeat;
            return true;
        }
        if (repeating != key || !Input.Held(key))
            return false;

        held += delta;
        if (held < Repeat)
            return false;

        held = 0;
        return true;
    }

    void Insert(string typed)
    {
        var clean = new StringBuilder(typed.Length);
        foreach (char c in typed)
            if (c is '\n' or '\t')
                clean.Append(' '); // pasted lines must not grow together
            else if (!char.IsControl(c))
                clean.Append(c);
        bool isCut = MaxLength > 0 && text.Length + clean.Length > MaxLength;
        if (isCut)
            clean.Length = EndOfRune(clean.ToString(), Math.Max(0, MaxLength - text.Length));
        if (clean.Length > 0)
            SetTyped(text.Insert(caret, clean.ToString()), caret + clean.Length, isCut);
        else if (isCut && !isFull)
        {
            isFull = true;
            Show();
        }
    }

    void Remove(int from, int to) => SetTyped(text.Remove(from, to - from), from, false);

    void SetTyped(string typed, int at, bool isCut)
    {
        isFull = isCut;
        text = typed;
        caret = at;
        blinked = 0;
        Show();
        Changed.Invoke(text);
        caret = Math.Min(caret, text.Length); // a listener may have set another text
    }

    /// <summary>
    /// Some characters, such as most emojis, are two chars long. If the index is that of the second one, returns the
    /// first, so that such a character is never cut in half.
    /// </summary>
    int StartOfRune(int at) => at > 0 && char.IsLowSurrogate(text[at]) ? at - 1 : at;

    static int EndOfRune(string s, int at, bool onward = false) =>
        at > 0 && at < s.Length && char.IsLowSurrogate(s[at])
            ? onward
                ? at + 1
                : at - 1
            : at;

    void Show()
    {
        if (!IsReady)
            return;

        bool isOn = HasFocus;
        if (label.IsAlive())
            ShowText(label, isOn);
        if (placeholder.IsAlive())
            placeholder.Active = text == "" && !isOn;
        if (fullSign.IsAlive())
            fullSign.Active = isFull && isOn;
    }

    /// <summary>
    /// Shows the text and, while the box has the focus, the letters that are no words yet and the caret. If there is
    /// not enough room, shows the part around the caret; without the focus, the beginning.
    /// </summary>
    void ShowText(Label label, bool isOn)
    {
        int at = isOn ? Math.Min(caret, text.Length) : 0;
        string whole = text;
        if (isOn)
        {
            whole = text.Insert(at, composing.Insert(composingCaret, "|"));
            at += composingCaret;
        }
        if (!label.Wrap && !label.FitRect)
            whole = whole.Replace('\n', ' '); // a script may have set more than the one line that there is room for
        var part = window.PartFor(whole, at, label);
        bool isDark = isOn && blinked % (Blink * 2) >= Blink;
        label.ShowTyped(whole[part], isDark ? at - part.Start.Value : -1);
    }

    internal override void GetReady() => Show();

    /// <summary>Removes the caret, which stays in the label if the box is hidden while the player types.</summary>
    internal override void Join() => Show();

    internal override void Leave()
    {
        if (HasFocus)
            Engine.Current!.Canvases.Focus = null;
    }
}
