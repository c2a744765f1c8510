namespace Orvel;

/// <summary>The controller of a hero: it turns the joystick and the buttons of the fight's screen into directions and keys.</summary>
public sealed class PlayerInput_Self(PlayerObj? owner = null) : PlayerInput(owner)
{
    /// <summary>A key that stays down for a moment, whatever the screen says.</summary>
    public struct HoldInputOnce
    {
        public float fTimeRemain;

        /// <summary>0 for none.</summary>
        public int nKey;
        public Vector2 vDrag;
    }

    /// <summary>Slots by skill chain; slot 0 belongs to none.</summary>
    const int SlotCount = 17;
    const float FlickHold = 0.1f;

    public readonly bool[] arAttack = new bool[SlotCount];

    /// <summary>On the ground, as long as the drag was.</summary>
    public readonly Vector2[] arDragOffset = new Vector2[SlotCount];

    /// <summary>The screen steers this hero.</summary>
    public bool bEnableUIInput = true;
    public readonly bool[] _arAttackKBTemp = new bool[SlotCount];
    public readonly bool[] _arAttackLastFrameCached = new bool[SlotCount];
    public HoldInputOnce mHoldInpOnce;
    public bool bLastFrameJSPressing;

    /// <summary>How far the thumb has travelled since it went down.</summary>
    public float fLastDragJSMoveAccumulate;
    public Vector2 vLastJSDrag;

    /// <summary>Of the last steps, the newest at the end.</summary>
    readonly float[] fDragSpeedHistory = new float[5];

    public override void DoUpdate(float tm)
    {
        if (mHoldInpOnce.nKey != 0 && (mHoldInpOnce.fTimeRemain -= tm) <= 0)
            mHoldInpOnce.nKey = 0;
        if (Battle.Cur is { mHoldBattleLogic: true })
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

    bool _ReadScreen()
    {
        bool touched = _DoUIBattleSkillInput();
        touched |= _JSInput();
        if (mHoldInpOnce.nKey is > 0 and < SlotCount and var held)
            (arAttack[held], arDragOffset[held]) = (true, mHoldInpOnce.vDrag);
        return touched;
    }

    /// <summary>Whether a button of the screen is down; keys of the buffer do not count.</summary>
    public bool _DoUIBattleSkillInput()
    {
        arAttack.CopyTo(_arAttackLastFrameCached, 0);
        Array.Clear(arAttack);
        Array.Clear(arDragOffset);
        if (Battle.UI?.mUISkill is not { } panel || !panel.IsAlive())
            return false;

        bool pressed = false,
            live = panel.IsLive;
        for (int i = 1; i < SlotCount; i++)
        {
            if (_arAttackKBTemp[i])
                arAttack[i] = true;
            else if (live && panel.IsKeyPressed(i))
                arAttack[i] = pressed = true;
            arDragOffset[i] = UIDir2WorldDir(panel.GetDrag(i));
        }
        return pressed;
    }

    /// <summary>The joystick goes before whatever else steers.</summary>
    public bool _JSInput()
    {
        if (Battle.UI?.mJs5 is not { } joystick || !joystick.IsAlive())
            return false;

        var dir = UIDir2WorldDir(joystick.vCurDrag);
        bool steers = dir.LengthSquared() > 0.0001f;
        if (steers)
        {
            mfDirX = dir.X;
            mfDirZ = dir.Y;
        }
        return _JS2AttackInput(joystick) || steers;
    }

    /// <summary>A tap attacks; a quick flick that lets go dodges that way.</summary>
    public bool _JS2AttackInput(Joystick5 js5)
    {
        bool touched = false;
        if (js5.fLastTapEllaps <= ClientSettings.fJoystickDragTapTime)
            arAttack[(int)ePlayerSkillChain.attack] = touched = true;

        float travelled = fLastDragJSMoveAccumulate;
        bool held = js5.bIsDirPressed;
        var drag = js5.vCurDragUnNormalized;
        float step = held ? (drag - vLastJSDrag).Length() : 0;
        fLastDragJSMoveAccumulate = held ? travelled + step : 0;
        if (
            FlickSpeed(step) > ClientSettings.fJoystickDodgeSpeed
            && travelled >= ClientSettings.fMinJoystickDodgeDistance
            && !held
            && bLastFrameJSPressing
        )
        {
            const int dodge = (int)ePlayerSkillChain.dodge2;
            var dir = UIDir2WorldDir(vLastJSDrag);
            (arAttack[dodge], arDragOffset[dodge]) = (true, dir);
            SetTempHoldKey(dodge, FlickHold, dir);
            touched = true;
        }
        bLastFrameJSPressing = held;
        vLastJSDrag = drag;
        return touched;
    }

    /// <summary>The fastest of the last steps, this one included, in units a second.</summary>
    float FlickSpeed(float step)
    {
        float fastest = step;
        for (int i = 1; i < fDragSpeedHistory.Length; i++)
        {
            fDragSpeedHistory[i - 1] = fDragSpeedHistory[i];
            fastest = MathF.Max(fastest, fDragSpeedHistory[i]);
        }
        fDragSpeedHistory[^1] = step;
        return fastest / MathF.Max(0.01f, Clock.Delta);
    }

    public override void ClearOnce()
    {
        base.ClearOnce();
        Array.Clear(arAttack);
        Array.Clear(_arAttackLastFrameCached);
        Array.Clear(_arAttackKBTemp);
        Array.Clear(arDragOffset);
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

    /// <summary>From the screen to the ground, as the fight's camera sees it. Under a tilted camera a drag up the screen comes out shorter.</summary>
    public static Vector2 UIDir2WorldDir(Vector2 vUIDrag) => Turn(vUIDrag, false);

    public static Vector2 WorldDir2UIDir(Vector2 vWorldDir) => Turn(vWorldDir, true);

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

    /// <summary>For scripts. On the desktop keys press the buttons of the screen, which then act as under a finger.</summary>
    public static void KeyboardInputToIntBuffer(bool[] arKB)
    {
        arKB[1] = Input.Held(Key.Z) || Input.Held(Key.J);
        arKB[2] = Input.Held(Key.X) || Input.Held(Key.H);
        arKB[3] = Input.Held(Key.C) || Input.Held(Key.U);
        arKB[4] = Input.Held(Key.V) || Input.Held(Key.I);
        arKB[5] = Input.Held(Key.O);
        arKB[6] = Input.Held(Key.N);
    }

    /// <summary>Never: keys that steer move the joystick.</summary>
    public bool _KeyboardDirInput() => false;
}
