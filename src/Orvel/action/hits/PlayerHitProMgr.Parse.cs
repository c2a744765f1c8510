using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

// One hit property. A malformed number costs only itself.
public sealed partial class PlayerHitProMgr
{
    const int FlyAct = 310;
    const int LieAct = 320;
    const int MaxBati = 999;

    static int Int(XmlElement el, string name, int def = 0) => XmlReadAttr_Int(el, name, def, File);

    static bool On(XmlElement el, string name) => el.GetAttribute(name) == "1";

    PlayerHitPro _ParseHitPro(XmlElement el)
    {
        var pro = new PlayerHitPro
        {
            nID = Int(el, "id"),
            nTag = Int(el, "tag"),
            bDieImmediate = On(el, "DieImmediate"),
            bIgnoreComboAdd = On(el, "IgnoreComboAdd"),
            bIgnoreHitSpecFlag = On(el, "IgnoreHitSpecFlag"),
            bIgnoreHitTrigger = On(el, "IgnoreHitTrigger"),
            bForceResetVelocity = On(el, "ForceResetVelocity"),
            fHurtFreeze = XmlGetAttr_Float(el, "HurtFreeze"),
            fAntiBatiLevel = XmlGetAttr_Float(el, "AntiBatiLevel"),
            nDefendCounterType = Int(el, "DefendCounter"),
            arUstateHit = All(el, "Ustate", static us => _ParseUstate(us, Int(us, "Stack", 1))),
            arUstateSkHit = All(
                el,
                "SkillUstate",
                static us => new PlayerSkHitUstateConf
                {
                    nIndex = Int(us, "id"),
                    nNoBati = Int(us, "NoBati"),
                    nMaxTargetBati = Int(us, "MaxTargetBati", MaxBati),
                    bPreProc = On(us, "PreProc"),
                }
            ),
            arUstateSelf = All(el, "UstateSelf", static us => _ParseUstate(us, 0)),
            arCallScript = All(
                el,
                "CallScript",
                static call => new HitProCallScript
                {
                    bPreProc = On(call, "PreProc"),
                    sModule = call.GetAttribute("module"),
                    sCall = call.GetAttribute("function"),
                    fps = new(call.GetAttribute("params")),
                }
            ),
            arCallTrigger = All(
                el,
                "TriggerTrigger",
                static call => new HitProCallTrigger
                {
                    bPreProc = On(call, "PreProc"),
                    nTriggerIdx = Int(call, "idx"),
                    nAttrType = Int(call, "attr"),
                }
            ),
        };
        if (XmlGetOneImmChild(el, "Damage") is { } damage)
        {
            pro.mDamage.nTag = TagNameToTag(damage.GetAttribute("tag"));
            pro.mDamage.fAttackDamage = XmlGetAttr_Float(damage, "Attack");
            pro.bIgnoreMPAdd = On(damage, "IgnoreMPAdd");
            pro.nDamageTagMask = Ustate.TagMaskByTagName(damage.GetAttribute("Tags"));
        }
        if (XmlGetOneImmChild(el, "Target") is { } target)
            (pro.mTarget.bHitLie, pro.mTarget.bHitFlyLow) = (
                On(target, "HitLie"),
                target.GetAttribute("HitFlyLow") != "0"
            );
        if (XmlGetOneImmChild(el, "Effect") is { } effect)
            _ParseEffect(effect, pro.mEffect);
        _ParseReactions(el, pro);
        return pro;
    }

    static T[] All<T>(XmlElement el, string name, Func<XmlElement, T> read) =>
        [.. XmlGetAllChildElements(el, name).Select(read)];

    static PlayerHitUstateConf _ParseUstate(XmlElement el, int stack) =>
        new()
        {
            nID = Int(el, "id"),
            fDuration = XmlGetAttr_Float(el, "Duration"),
            fStrength = XmlGetAttr_Float(el, "Strength"),
            nStack = stack,
            fProb = XmlGetAttr_Float(el, "Prob", 1),
            nNoBati = Int(el, "NoBati"),
            nMaxTargetBati = Int(el, "MaxTargetBati", MaxBati),
            bPreProc = On(el, "PreProc"),
        };

    static void _ParseEffect(XmlElement el, PlayerHitProEffect effect)
    {
        effect.arEffObj = All(
            el,
            "Obj",
            static obj => new PlayerHitProEffectObjConf
            {
                file = obj.GetAttribute("file"),
                scale = XmlGetAttr_Float(obj, "Scale", 1),
                moveforward = XmlGetAttr_Float(obj, "Forward", 0.5f),
                bind = Int(obj, "bind") == 1,
                sAttBindPt = obj.GetAttribute("AttackerBindPt"),
                sTargBindPt = obj.GetAttribute("TargetBindPt"),
                nPosType = Int(obj, "PosType"),
            }
        );
        if (XmlGetOneImmChild(el, "CamShake") is { } shake)
            (effect.mCamShake = new()).ParseXml(shake);
        if (XmlGetOneImmChild(el, "SlowMotion") is { } slow)
            (effect.mSlowMotion = new()).ParseXml(slow);
        if (XmlGetOneImmChild(el, "PostEffect") is { } post)
            (effect.mPostEff = new()).ParseXml(post);
        if (XmlGetOneImmChild(el, "Audio") is { } audio)
            (effect.audio_ev, effect.audio_vol) = (audio.GetAttribute("event"), XmlGetAttr_Float(audio, "vol", 1));
        if (XmlGetOneImmChild(el, "Vibrate") is { } vibrate)
            effect.nVibrate = Int(vibrate, "type");
    }

    /// <summary>Victims that fly or lie take the hit in their own way, also when the text has only the default.</summary>
    static void _ParseReactions(XmlElement el, PlayerHitPro pro)
    {
        foreach (var proc in XmlGetAllChildElements(el, "HitProc"))
            switch (proc.GetAttribute("type"))
            {
                case "Default":
                    pro.mHitProDefault = _ParseReaction(proc);
                    break;
                case "FlyLow":
                    pro.mHitProForFlyLow = _ParseReaction(proc);
                    break;
                case "Fly":
                    pro.mHitProForFly = _ParseReaction(proc);
                    break;
                case "Lie":
                    pro.mHitProForLie = _ParseReaction(proc);
                    break;
            }
        var def = pro.mHitProDefault;
        if (def.nTargetDestStateParam is >= 300 and <= 309)
            pro.mHitProForFly ??= _Derive(def, ePlayerState.hurtfly, FlyAct);
        pro.mHitProForLie ??= _Derive(def, ePlayerState.hurtlie, LieAct);
    }

    static PlayerHitProSub _Derive(PlayerHitProSub from, ePlayerState state, int act) =>
        new()
        {
            eTargetDestState = state,
            nTargetDestStateParam = act,
            nHitTurn = from.nHitTurn,
            eDir = from.eDir,
            nTargetHurtLevel = from.nTargetHurtLevel,
            fHitSlip = from.fHitSlip,
            bHitSlipPushAttackerBack = from.bHitSlipPushAttackerBack,
            fHitSlipY = from.fHitSlipY,
        };

    static PlayerHitProSub _ParseReaction(XmlElement el)
    {
        string dist = el.GetAttribute("HitSlipAdjustDist"),
            distY = el.GetAttribute("HitSlipAdjustDistY");
        float adjust = XmlGetAttr_Float(el, "HitSlipAdjustScale");
        return new()
        {
            eTargetDestState = (ePlayerState)Int(el, "DestState"),
            nTargetHurtLevel = Int(el, "HurtLevel"),
            nTargetDestStateParam = Int(el, "DestStateParam"),
            fHitFlySpeedX = XmlGetAttr_Float(el, "FlySpeedX"),
            fHitFlySpeedY = XmlGetAttr_Float(el, "FlySpeedY"),
            fHitRotateSpeed = XmlGetAttr_Float(el, "FlyRotateSpeed"),
            fHitSlip = XmlGetAttr_Float(el, "HitSlip"),
            bHitSlipPushAttackerBack = On(el, "HitSlipPushAttackerBack"),
            fHitSlipY = XmlGetAttr_Float(el, "HitSlipY"),
            fHitSlipAdjustDesiredDist = ValueRange.Parse(dist, 0),
            fHitSlipAdjustScale = dist != "" ? adjust : 0,
            fHitSlipAdjustDesiredDistY = ValueRange.Parse(distY, 0),
            fHitSlipAdjustScaleY = distY != "" ? adjust : 0,
            bHitSlipAdjustImmediate = On(el, "HitSlipAdjustImmediate"),
            nHitSlipAdjustFaceLimit = Int(el, "HitSlipAdjustFaceLimit", 1),
            nHitTurn = Int(el, "Turn"),
            eDir = el.GetAttribute("AttackDir") switch
            {
                "expand" => eHitProAttackDir.expand,
                "expand_player" => eHitProAttackDir.expand_from_player,
                _ => eHitProAttackDir.normal,
            },
            fAttackDirRotate = XmlGetAttr_Float(el, "AttackDirRotate"),
            fPassiveTimeScale = XmlGetAttr_Float(el, "PassiveTimeScale", 1),
            fHeightRef = XmlGetAttr_Float(el, "HeightRef", 1),
            nFlyLowMinProtectLevel = Int(el, "FlyLowMinProtectLevel"),
        };
    }
}
