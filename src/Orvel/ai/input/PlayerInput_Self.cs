namespace Orvel;

/// <summary>The controller of a hero: it turns the HUD's joystick and buttons into directions and keys.</summary>
public sealed class PlayerInput_Self(PlayerObj? owner = null) : PlayerInput(owner)
{
    /// <summary>A direction of the joystick that is no longer than this counts as zero.</summary>
    const float DeadZone = 0.01f;

    /// <summary>A key that counts as held for a moment, even if nobody presses its button.</summary>
    public struct HoldInputOnce
    {
        public float fTimeRemain;

        /// <summary>The slot of a skill chain; 0 for none.</summary>
        public int nKey;
        public Vector2 vDrag;
    }

    /// <summary>One slot for each <see cref="ePlayerSkillChain"/>; slot 0 is unused.</summary>
    const int SlotCount = (int)ePlayerSkillChain.count;

    /// <summary>Seconds for which a flick holds the dodge key.</summary>
    const float FlickHold = 0.1f;
    const float ShortestFrame = 0.01f;

    public readonly bool[] arAttack = new bool[SlotCount];

    /// <summary>How far each button is dragged, turned from the screen to the ground and not normalised.</summary>
    public readonly Vector2[] arDragOffset = new Vector2[SlotCount];

    /// <summary>Whether the HUD steers this hero.</summary>
    public bool bEnableUIInput = true;
    public readonly bool[] _arAttackKBTemp = new bool[SlotCount];
    public readonly bool[] _arAttackLastFrameCached = new bool[SlotCount];
    public HoldInputOnce mHoldInpOnce;
    public bool bLastFrameJSPressing;

    /// <summary>How far the thumb has travelled since it went down.</summary>
    public float fLastDragJSMoveAccumulate;
    public Vector2 vLastJSDrag;

    /// <summary>How far the thumb moved in each of the last frames, the newest at the end.</summary>
    readonly float[] fDragSpeedHistory = new float[5];

    /// <summary>The frame of the newest entry in <see cref="fDragSpeedHistory"/>.</summary>
    int nDragSpeedFrame;

    public override void DoUpdate(float tm)
    {
        CountDownHeldKey(tm);
        if (mOwner?.Battle is { mHoldBattleLogic: true })
        {
            ClearOnce();
            if (mHelper is { bUpdateInHoldLogic: true })
                mHelper.DoUpdate();
            return;
        }
        mHelper?.DoUpdate();
        mfDirX = mfDirXOuter;
        mfDirZ = mfDirZOuter;
        bool touched = bEnableUIInput && _ReadScreen();
        fUIInputIdleTime = touched ? 0 : fUIInputIdleTime + tm;
    }

    void CountDownHeldKey(float tm)
    {
        if (mHoldInpOnce.nKey == 0)
            return;

        mHoldInpOnce.fTimeRemain -= tm;
        if (mHoldInpOnce.fTimeRemain <= 0)
            mHoldInpOnce.nKey = 0;
    }

    void PressKey(int slot, Vector2 drag)
    {
        arAttack[slot] = true;
        arDragOffset[slot] = drag;
    }

    /// <summary>Reads the HUD's controls, and returns whether the player touches any of them.</summary>
    bool _ReadScreen()
    {
        bool touched = _DoUIBattleSkillInput();
        touched |= _JSInput();
        if (mHoldInpOnce.nKey is > 0 and < SlotCount && !arAttack[mHoldInpOnce.nKey])
            PressKey(mHoldInpOnce.nKey, mHoldInpOnce.vDrag);
        return touched;
    }

    /// <summary>
    /// Reads the HUD's skill buttons, and returns whether one is down. Keys in <see cref="_arAttackKBTemp"/> do not
    /// count for that.
    /// </summary>
    public bool _DoUIBattleSkillInput()
    {
        arAttack.CopyTo(_arAttackLastFrameCached, 0);
        Array.Clear(arAttack);
        Array.Clear(arDragOffset);
        if (Battle.UI?.mUISkill is not { } panel || !panel.IsAlive())
            return false;

        bool pressed = false;
        for (int i = 1; i < SlotCount; i++)
        {
            bool onScreen = !_arAttackKBTemp[i] && panel.IsLive && panel.IsKeyPressed(i);
            pressed |= onScreen;
            arAttack[i] = onScreen || _arAttackKBTemp[i];
            arDragOffset[i] = UIDir2WorldDir(panel.GetDrag(i));
        }
        return pressed;
    }

    /// <summary>
    /// Reads the joystick, which overrides everything else that steers. Returns whether the player uses it.
    /// </summary>
    public bool _JSInput()
    {
        if (Battle.UI?.mJs5 is not { } joystick || !joystick.IsAlive())
            return false;

        var dir = UIDir2WorldDir(joystick.vCurDrag);
        bool steers = dir.LengthSquared() > DeadZone * DeadZone;
        if (steers)
        {
            mfDirX = dir.X;
            mfDirZ = dir.Y;
        }
        return _JS2AttackInput(joystick) || steers;
    }

    /// <summary>
    /// A tap on the joystick attacks; a quick flick dodges in its direction. Returns whether there was either.
    /// </summary>
    public bool _JS2AttackInput(Joystick5 js5)
    {
        bool tapped = js5.fLastTapEllaps <= ClientSettings.fJoystickDragTapTime;
        if (tapped)
            arAttack[(int)ePlayerSkillChain.attack] = true;

        float travelled = fLastDragJSMoveAccumulate;
        bool held = js5.bIsDirPressed;
        var drag = js5.vCurDragUnNormalized;
        float step = held ? (drag - vLastJSDrag).Length() : 0;
        fLastDragJSMoveAccumulate = held ? travelled + step : 0;
        bool letGo = bLastFrameJSPressing && !held;
        bool fast = FlickSpeed(step) > ClientSettings.fJoystickDodgeSpeed;
        bool flicked = letGo && fast && travelled >= ClientSettings.fMinJoystickDodgeDistance;
        if (flicked)
        {
            const int dodge = (int)ePlayerSkillChain.dodge2;
            var dir = UIDir2WorldDir(vLastJSDrag);
            PressKey(dodge, dir);
            SetTempHoldKey(dodge, FlickHold, dir);
        }
        bLastFrameJSPressing = held;
        vLastJSDrag = drag;
        return tapped || flicked;
    }

    /// <summary>
    /// The highest speed of the thumb in the last frames, this one included, in units a second. The joystick moves once
    /// a frame, so this is 0 in all steps but the first of a frame.
    /// </summary>
    float FlickSpeed(float step)
    {
        if (nDragSpeedFrame == Clock.Frame)
            return 0;

        nDragSpeedFrame = Clock.Frame;
        float fastest = step;
        for (int i = 1; i < fDragSpeedHistory.Length; i++)
        {
            fDragSpeedHistory[i - 1] = fDragSpeedHistory[i];
            fastest = MathF.Max(fastest, fDragSpeedHistory[i]);
        }
        fDragSpeedHistory[^1] = step;
        return fastest / MathF.Max(ShortestFrame, Clock.Delta);
    }

    public override void ClearOnce()
    {
        base.ClearOnce();
        Array.Clear(arAttack);
        Array.Clear(_arAttackLastFrameCached);
        Array.Clear(_arAttackKBTemp);
        Array.Clear(arDragOffset);
        mOwner?.mBattleSkills?.ForgetPresses();
    }

    public override bool AttackKeyDown(int skindex) => (uint)skindex < SlotCount && arAttack[skindex];

    public override Vector2 GetAttackDrag(int skindex) => (uint)skindex < SlotCount ? arDragOffset[skindex] : default;

    public override bool AttackKeyJustPressed(int skindex) =>
        (uint)skindex < SlotCount && arAttack[skindex] && !_arAttackLastFrameCached[skindex];

    public override bool AttackKeyJustReleased(int skindex) =>
        (uint)skindex < SlotCount && !arAttack[skindex] && _arAttackLastFrameCached[skindex];

    /// <summary>Keeps a key down for that long, in place of the one held before.</summary>
    public void SetTempHoldKey(int key, float time, Vector2 vDrag) =>
        mHoldInpOnce = new()
        {
            nKey = key,
            fTimeRemain = time,
            vDrag = vDrag,
        };

    /// <summary>
    /// Turns a drag on the screen into one on the ground, as the battle's camera sees it. Under a tilted camera, a drag
    /// up the screen comes out shorter.
    /// </summary>
    public static Vector2 UIDir2WorldDir(Vector2 vUIDrag) => Turn(vUIDrag, back: false);

    public static Vector2 WorldDir2UIDir(Vector2 vWorldDir) => Turn(vWorldDir, back: true);

    static Vector2 Turn(Vector2 dir, bool back)
    {
        if (dir == default || Battle.Cur?.mGameScene?.mMainCamDirector is not { } director || !director.IsAlive())
            return dir;
        if (director.GetMainCamera() is not { } camera || !camera.IsAlive())
            return dir;

        var rotation = camera.Node.Rotation;
        var turned = Vector3.Transform(new(dir.X, 0, dir.Y), back ? Quaternion.Conjugate(rotation) : rotation);
        return new(turned.X, turned.Z);
    }

    /// <summary>
    /// Notes in a buffer, by slot, which skill keys are held down. The client does not use it: its keys press the HUD's
    /// buttons, which then act as under a finger.
    /// </summary>
    public static void KeyboardInputToIntBuffer(bool[] arKB)
    {
        arKB[(int)ePlayerSkillChain.attack] = Input.Held(Key.Z) || Input.Held(Key.J);
        arKB[(int)ePlayerSkillChain.combo1] = Input.Held(Key.X) || Input.Held(Key.H);
        arKB[(int)ePlayerSkillChain.combo2] = Input.Held(Key.C) || Input.Held(Key.U);
        arKB[(int)ePlayerSkillChain.combo3] = Input.Held(Key.V) || Input.Held(Key.I);
        arKB[(int)ePlayerSkillChain.ultra] = Input.Held(Key.O);
        arKB[(int)ePlayerSkillChain.techball] = Input.Held(Key.N);
    }

    /// <summary>Always false: the keys that steer drag the HUD's joystick.</summary>
    public bool _KeyboardDirInput() => false;
}
