/*
 * Plays one celebration from start to end. _OnAwake records where the icon rests, _OnShow copies
 * the parameters into fields and resets the icon, and the coroutine crIconFly reads those fields
 * to fly the icon, activate the button and hide the form. The fields therefore have to be set
 * before the coroutine starts.
 */
namespace Orvel;

/// <summary>Celebrates a new function: its icon flies to its button.</summary>
public sealed class UIFuncSysOpen : UIForm
{
    const float RestSeconds = 1;
    const float FlightSeconds = 0.5f;

    public Image? picIcon;
    public UITextLocalize? txtDesc;
    public UIEffectObjSpawn? efStart;
    public UIEffectObjSpawn? efFly;
    public UIEffectObjSpawn? efArrive;

    [NotData]
    public int nFuncType;

    [NotData]
    public Node? trDestFly;

    [NotData]
    public Vector3 vOldPos;

    public override void _OnAwake()
    {
        base._OnAwake();
        if (picIcon.IsAlive())
            vOldPos = picIcon.Node.LocalPosition;
    }

    /// <summary>
    /// Parameters: "pic" is the icon, "type" the function, and "dest" the button to which the icon flies.
    /// </summary>
    public override void _OnShow(FunctionParamSet? fps)
    {
        base._OnShow(fps);
        if (fps == null)
        {
            UIScriptInterface.HideForm(this);
            return;
        }
        if (picIcon.IsAlive())
        {
            nFuncType = fps.SafeI("type", 0);
            // A node or any component on it will do. Anything else gives null, and crIconFly then
            // ends before it plays an effect or a sound.
            trDestFly = fps.Get("dest") switch
            {
                Node node => node,
                Component part => part.Node,
                _ => null,
            };
            if (fps.Get("pic") is string icon && UIUtils.SetAtlasAndSprite(picIcon, icon))
                picIcon.SetNativeSize();
            // Otherwise a flight that was cut short would go on.
            if (picIcon.Node.Get<TweenPosition>() is { } flight)
                flight.Active = false;
            // An earlier flight leaves the icon at its button, so the next one has to start from
            // the recorded place again.
            picIcon.Node.LocalPosition = vOldPos;
        }
        Run(crIconFly());
    }

    public IEnumerator<Wait> crIconFly()
    {
        if (trDestFly is not { } button || !button.IsAlive() || !picIcon.IsAlive())
            yield break;

        efStart?.PlayEffect();
        efFly?.PlayEffect();
        GameAudioPlayer.sCurrent?.PlaySound("ui/open2", 1, 1, null);
        yield return Wait.Seconds(RestSeconds);
        // The tween moves the icon by itself while the coroutine waits for the same 0.5 seconds,
        // so the arrival effect, the button and the bell come as the icon lands.
        TweenPosition.Begin(picIcon.Node, FlightSeconds, button.Position, world: true);
        yield return Wait.Seconds(FlightSeconds);
        efArrive?.PlayEffect();
        button.Active = true;
        GameAudioPlayer.sCurrent?.PlaySound("ui/bell2", 1, 1, null);
        yield return Wait.Seconds(RestSeconds);
        UIScriptInterface.HideForm(this);
    }
}
