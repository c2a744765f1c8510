using System.Globalization;

namespace Orvel;

/// <summary>Switches a template between states. Each rule says how one child looks in each state.</summary>
public sealed class UIChildrenSwitcher : Component, IControlListener
{
    /// <summary>A rule of this kind makes its child active or inactive.</summary>
    public const int ATTR_SHOW = 0;

    /// <summary>A rule of this kind sets the colour of its child's graphic.</summary>
    public const int ATTR_COLOR = 1;

    /// <summary>A rule of this kind chooses the frame of its child's <see cref="UIFramedImage"/>.</summary>
    public const int ATTR_FRAME = 2;

    /// <summary>A rule of this kind sets its child's local position.</summary>
    public const int ATTR_POSITION = 3;

    /// <summary>A rule of this kind sets its child's scale.</summary>
    public const int ATTR_SCALE = 4;
    public const int MAX_STATE = 8;

    [Record]
    public sealed class ChildState
    {
        public string path = "";
        public int attrtype;

        /// <summary>Bit n: the child shows in state n.</summary>
        public int state_bits = int.MaxValue;
        public Color[] arCol = [.. Enumerable.Repeat(Color.White, MAX_STATE)];

        /// <summary>Frame, position or scale in each state.</summary>
        public string[] arS = [.. Enumerable.Repeat("", MAX_STATE)];

        [NotData]
        public Node? trChildCache;
    }

    public List<ChildState> lstSt = [];
    public int nMaxStates = 2;

    /// <summary>Sets state 1 when the toggle on the same node is switched on, and 0 when it is switched off.</summary>
    public bool bProcOnCheck = true;
    public bool bSetStateOnlyDifferentWithLastState;

    /// <summary>Plays its state "0" in state 0 of the switcher, "1" in state 1, and so on.</summary>
    public Animator? antState;
    public string sDesc = "";

    /// <summary>The state that was set last; -1 before the first.</summary>
    [NotData]
    public int nLastState = -1;

    protected override void OnCreated()
    {
        if (bProcOnCheck && Node.Get<Toggle>() is { } toggle)
            toggle.Changed.Add(_ => OnCheck());
    }

    public void OnCheck()
    {
        if (bProcOnCheck && Node.Get<Toggle>() is { } toggle)
            SetState(toggle.On ? 1 : 0);
    }

    public void SetState(int n)
    {
        if (n < 0 || n >= Math.Min(nMaxStates, MAX_STATE))
            return;
        if (bSetStateOnlyDifferentWithLastState && n == nLastState)
            return;

        nLastState = n;
        for (int i = 0; i < lstSt.Count; i++)
            Apply(lstSt[i], n);
        if (antState.IsAlive())
            antState.Play(n.ToString(CultureInfo.InvariantCulture));
    }

    void Apply(ChildState rule, int n)
    {
        if (!rule.trChildCache.IsAlive())
            rule.trChildCache = string.IsNullOrEmpty(rule.path) ? null : Node.Find(rule.path);
        if (rule.trChildCache is not { } child)
            return;

        string value = n < rule.arS.Length ? rule.arS[n] : "";
        switch (rule.attrtype)
        {
            case ATTR_SHOW:
                child.Active = GameUtils.TestBit(rule.state_bits, n);
                break;
            case ATTR_COLOR:
                if (child.Get<Graphic>() is { } graphic)
                    graphic.Color = n < rule.arCol.Length ? rule.arCol[n] : Color.White;
                break;
            case ATTR_FRAME:
                child
                    .Get<UIFramedImage>()
                    ?.SetSprite(
                        int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int frame)
                            ? frame
                            : 0
                    );
                break;
            case ATTR_POSITION:
                child.LocalPosition = GameUtils.String2Vector3(value);
                break;
            case ATTR_SCALE:
                child.LocalScale = new(GameUtils.String2Float(value));
                break;
        }
    }
}
