using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Lets keys act as a finger that presses the battle's buttons and pulls its joystick, so that everything that reacts
/// to fingers reacts to keys, too. It steps after the battle, which therefore sees a key in the next frame.
/// </summary>
/// <remarks>
/// While a form or a story is open, the buttons are hidden. When they come back, an attack key that was pressed before,
/// and held all along, attacks again. Other skills have to be pressed anew, and a key that went down while the buttons
/// were hidden does nothing.
/// </remarks>
[StepOrder(int.MinValue, 0), NotForScripts]
public sealed class BattleKeys : Component
{
    /// <summary>The pointer id with which the keys press the buttons and pull the joystick.</summary>
    public const int Pointer = 100;
    public const float ShownPull = 70;

    /// <summary>
    /// How far the keys pull the joystick, in pixels: just past its dead zone, and too short for a flick.
    /// </summary>
    const float Pull = 6;

    /// <summary>
    /// For this many seconds after a form has closed, the number keys use no items: players may press the number of a
    /// choice twice.
    /// </summary>
    const float DoublePress = 0.5f;

    static readonly (Key Key, Key Other, int Slot)[] buttons =
    [
        (Key.J, Key.Z, (int)ePlayerSkillChain.attack),
        (Key.H, Key.X, (int)ePlayerSkillChain.combo1),
        (Key.U, Key.C, (int)ePlayerSkillChain.combo2),
        (Key.I, Key.V, (int)ePlayerSkillChain.combo3),
        (Key.O, Key.O, (int)ePlayerSkillChain.ultra),
        (Key.N, Key.N, (int)ePlayerSkillChain.techball),
        (Key.Space, Key.Space, (int)ePlayerSkillChain.dodge2),
        (Key.D1, Key.D1, (int)ePlayerSkillChain.usableitem1),
        (Key.D2, Key.D2, (int)ePlayerSkillChain.usableitem2),
        (Key.D3, Key.D3, (int)ePlayerSkillChain.usableitem3),
        (Key.D4, Key.D4, (int)ePlayerSkillChain.usableitem4),
        (Key.D5, Key.D5, (int)ePlayerSkillChain.usableitem5),
        (Key.D6, Key.D6, (int)ePlayerSkillChain.usableitem6),
    ];

    /// <summary>The keys for the buttons that scripts handle, and the events that the scripts get.</summary>
    static readonly (Key Key, string Event)[] scriptButtons =
    [
        (Key.L, "OnBtnAssist"),
        (Key.K, "OnBtnSwitchHero"),
        (Key.Q, "OnBtnSwitchHero"),
    ];

    readonly UIBattleSkillBtn?[] held = new UIBattleSkillBtn?[buttons.Length];
    readonly PointerEvent finger = new() { Id = Pointer };
    UIBattle? screen;

    /// <summary>Seconds since the buttons came back; they are hidden while a form is open.</summary>
    float shown;

    protected override void OnCreated() => screen = Node.Get<UIBattle>();

    protected override void OnDisabled()
    {
        for (int i = 0; i < held.Length; i++)
            Release(i);
        screen?.mJs5?.OnDragEnd(Pointer);
    }

    protected override void OnStep()
    {
        if (!screen.IsAlive())
            return;

        shown = screen.mUISkill is { IsLive: true } ? shown + Clock.Delta : 0;
        bool typing = TextBox.Focused != null;
        for (int i = 0; i < buttons.Length; i++)
        {
            var (key, other, slot) = buttons[i];
            bool isDown = Input.Down(key) || Input.Down(other);
            if (typing || !(Input.Held(key) || Input.Held(other)))
                Release(i);
            else if (held[i] is { } button ? IsCutShort(button, slot) : isDown)
                Press(i, slot);
        }
        foreach (var (key, scriptEvent) in scriptButtons)
            if (!typing && Input.Down(key))
                screen.mLuaUIBattle?.OnEvent(scriptEvent);
        if (screen.mJs5 is { } joystick && joystick.IsAlive())
            Steer(joystick, typing ? default : Direction());
    }

    /// <summary>
    /// Whether this is the attack button, and no longer counts as pressed although its key is held: a button that is
    /// hidden is let go.
    /// </summary>
    static bool IsCutShort(UIBattleSkillBtn button, int slot) =>
        slot == (int)ePlayerSkillChain.attack && button is { IsLive: true, bCanPress: true, bCurPressed: false };

    void Press(int i, int slot)
    {
        if (screen!.mUISkill is not { } panel || !panel.IsAlive() || panel.At(slot) is not { IsLive: true } button)
            return;
        if (
            shown < DoublePress
            && slot is >= (int)ePlayerSkillChain.usableitem1 and <= (int)ePlayerSkillChain.usableitem6
        )
            return;

        held[i] = button;
        var middle = UIUtils.GetFirstCamera()?.ToScreen(button.Node.Position) ?? default;
        finger.Position = new(middle.X, middle.Y);
        button.OnPointerDown(finger);
    }

    void Release(int i)
    {
        if (held[i] is not { } button)
            return;

        held[i] = null;
        if (button.IsAlive())
            button.OnPointerUp(finger);
    }

    static Vector2 Direction() =>
        new(Way(Key.D, Key.Right) - Way(Key.A, Key.Left), Way(Key.W, Key.Up) - Way(Key.S, Key.Down));

    static int Way(Key key, Key other) => Input.Held(key) || Input.Held(other) ? 1 : 0;

    static void Steer(Joystick5 joystick, Vector2 way)
    {
        if (way == default)
        {
            joystick.OnDragEnd(Pointer);
            return;
        }
        var from = joystick.vBGOriCenter * (Draw.Width / joystick.fRootWidth);
        if (!joystick.bIsDirPressed)
            joystick.OnPressDown(from, Pointer);
        joystick.OnDrag(from + Num.Unit(way) * Pull, Pointer, default);
    }
}
