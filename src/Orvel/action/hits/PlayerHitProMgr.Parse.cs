/*
 * Turns one HitPro element into a PlayerHitPro. _InitData calls _ParseHitPro for each element of
 * the list and catches what it throws, so a failure costs only that one property. Plain attributes
 * and the lists of ustates, scripts and triggers are read first; the optional Damage, Target and
 * Effect children then fill objects that already hold defaults. _ParseReactions runs last and
 * derives missing reactions from the default one. _ParseHitPro needs the instance because
 * TagNameToTag searches lstTags, which _InitData updates before it reads the list.
 */
using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

// Reads one hit property. A malformed number affects only its own attribute.
public sealed partial class PlayerHitProMgr
{
    /// <summary>The last of the acts, from <see cref="ActIds.Hurt"/> on, that leave a hurt victim standing.</summary>
    const int LastStandingHurt = ActIds.HurtFly - 1;
    /// <summary>
    /// Used where MaxTargetBati is missing, in Ustate, SkillUstate and UstateSelf entries alike.
    /// </summary>
    const int MaxBati = 999;

    /// <summary>
    /// The id is not checked here: of two properties with the same id, the caller keeps the first
    /// and logs the second.
    /// </summary>
    PlayerHitPro _ParseHitPro(XmlElement el)
    {
        var pro = new PlayerHitPro
        {
            nID = el.Int("id"),
            nTag = el.Int("tag"),
            bDieImmediate = el.On("DieImmediate"),
            bIgnoreComboAdd = el.On("IgnoreComboAdd"),
            bIgnoreHitSpecFlag = el.On("IgnoreHitSpecFlag"),
            bIgnoreHitTrigger = el.On("IgnoreHitTrigger"),
            bForceResetVelocity = el.On("ForceResetVelocity"),
            fHurtFreeze = el.Float("HurtFreeze"),
            fAntiBatiLevel = el.Float("AntiBatiLevel"),
            nDefendCounterType = el.Int("DefendCounter"),
            arUstateHit = el.Descendants("Ustate", static us => _ParseUstate(us, us.Int("Stack", 1))),
            arUstateSkHit = el.Descendants(
                "SkillUstate",
                static us => new PlayerSkHitUstateConf
                {
                    nIndex = us.Int("id"),
                    nNoBati = us.Int("NoBati"),
                    nMaxTargetBati = us.Int("MaxTargetBati", MaxBati),
                    bPreProc = us.On("PreProc"),
                }
            ),
            arUstateSelf = el.Descendants("UstateSelf", static us => _ParseUstate(us, 0)),
            arCallScript = el.Descendants(
                "CallScript",
                static call => new HitProCallScript
                {
                    bPreProc = call.On("PreProc"),
                    sModule = call.GetAttribute("module"),
                    sCall = call.GetAttribute("function"),
                    fps = new(call.GetAttribute("params")),
                }
            ),
            arCallTrigger = el.Descendants(
                "TriggerTrigger",
                static call => new HitProCallTrigger
                {
                    bPreProc = call.On("PreProc"),
                    nTriggerIdx = call.Int("idx"),
                    nAttrType = call.Int("attr"),
                }
            ),
        };
        // Without this element the damage keeps tag 0 and attack 0, the tag mask is 0, and
        // bIgnoreMPAdd is false.
        if (el.Child("Damage") is { } damage)
        {
            // Once the tags are read, lstTags starts with "physical", so that name gives 0, just
            // like an empty one. With the names "fire,ice", "ice" gives 2.
            pro.mDamage.nTag = TagNameToTag(damage.GetAttribute("tag"));
            pro.mDamage.fAttackDamage = damage.Float("Attack");
            pro.bIgnoreMPAdd = damage.On("IgnoreMPAdd");
            pro.nDamageTagMask = Ustate.TagMaskByTagName(damage.GetAttribute("Tags"));
        }
        // Without this element both flags stay false, including bHitFlyLow, which is read with
        // NotOff rather than On.
        if (el.Child("Target") is { } target)
        {
            pro.mTarget.bHitLie = target.On("HitLie");
            pro.mTarget.bHitFlyLow = target.NotOff("HitFlyLow");
        }
        if (el.Child("Effect") is { } effect)
            _ParseEffect(effect, pro.mEffect);
        _ParseReactions(el, pro);
        return pro;
    }

    /// <summary>
    /// The caller chooses the stack. Ustate entries pass their Stack attribute, or 1 if it is
    /// missing; UstateSelf entries pass 0, so a Stack written there has no influence.
    /// </summary>
    static PlayerHitUstateConf _ParseUstate(XmlElement el, int stack) =>
        new()
        {
            nID = el.Int("id"),
            fDuration = el.Float("Duration"),
            fStrength = el.Float("Strength"),
            nStack = stack,
            fProb = el.Float("Prob", 1),
            nNoBati = el.Int("NoBati"),
            nMaxTargetBati = el.Int("MaxTargetBati", MaxBati),
            bPreProc = el.On("PreProc"),
        };

    /// <summary>
    /// Fills the object that PlayerHitPro created itself. Camera shake, slow motion and post effect
    /// stay null without their elements, so code that uses them has to expect null.
    /// </summary>
    static void _ParseEffect(XmlElement el, PlayerHitProEffect effect)
    {
        // The defaults for Scale and Forward repeat the initializers of PlayerHitProEffectObjConf;
        // change both together. Only the number 1 sets bind.
        effect.arEffObj = el.Descendants(
            "Obj",
            static obj => new PlayerHitProEffectObjConf
            {
                file = obj.GetAttribute("file"),
                scale = obj.Float("Scale", 1),
                moveforward = obj.Float("Forward", 0.5f),
                bind = obj.Int("bind") == 1,
                sAttBindPt = obj.GetAttribute("AttackerBindPt"),
                sTargBindPt = obj.GetAttribute("TargetBindPt"),
                nPosType = obj.Int("PosType"),
            }
        );
        if (el.Child("CamShake") is { } shake)
        {
            effect.mCamShake = new();
            effect.mCamShake.ParseXml(shake);
        }
        if (el.Child("SlowMotion") is { } slow)
        {
            effect.mSlowMotion = new();
            effect.mSlowMotion.ParseXml(slow);
        }
        if (el.Child("PostEffect") is { } post)
        {
            effect.mPostEff = new();
            effect.mPostEff.ParseXml(post);
        }
        // The volume is 1 if the element lacks "vol", but stays 0, with an empty event, if the
        // whole element is missing.
        if (el.Child("Audio") is { } audio)
        {
            effect.audio_ev = audio.GetAttribute("event");
            effect.audio_vol = audio.Float("vol", 1);
        }
        if (el.Child("Vibrate") is { } vibrate)
            effect.nVibrate = vibrate.Int("type");
    }

    /// <summary>
    /// Reads how victims take the hit in each situation. If the reaction of lying victims is missing, it is derived
    /// from the default one. The same goes for flying victims, but only if the default's "DestStateParam" leaves the
    /// victim standing.
    /// </summary>
    static void _ParseReactions(XmlElement el, PlayerHitPro pro)
    {
        // An unknown type is skipped, and of two entries with the same type the last one wins.
        // Deriving waits until the loop is done, so the default reaction may come after the
        // others.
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
        // Without a "Default" entry this is a fresh PlayerHitProSub, whose act is 0 and whose
        // slide is 0.
        var def = pro.mHitProDefault;
        // The ??= keeps a reaction that the XML gives. If the default's act is outside the range,
        // mHitProForFly can stay null; mHitProForFlyLow is never derived and is null without its
        // own entry.
        if (def.nTargetDestStateParam is >= ActIds.Hurt and <= LastStandingHurt)
            pro.mHitProForFly ??= _Derive(def, ePlayerState.hurtfly, ActIds.HurtFly);
        // There is no condition on the act here, so mHitProForLie is not null from now on.
        pro.mHitProForLie ??= _Derive(def, ePlayerState.hurtlie, ActIds.HurtLie);
    }

    /// <summary>
    /// Copies turn, direction, hurt level and slide, but not the launch, the rotations or the slide
    /// adjustment, which stay 0. From a default with HitSlip 3 and FlySpeedY 5, a lying victim gets
    /// a slide of 3 and no launch. A new field of PlayerHitProSub reaches derived reactions only if
    /// it is added here.
    /// </summary>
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
        // One scale serves both axes, but each axis takes it only if its own distance attribute is
        // present. With a scale of 2 and only HitSlipAdjustDist given, fHitSlipAdjustScale is 2
        // and fHitSlipAdjustScaleY is 0.
        float adjust = el.Float("HitSlipAdjustScale");
        // An AttackDir other than the two listed names, or none, means normal. HeightRef falls
        // back to 1 here, whereas a PlayerHitProSub that was not parsed has 0.
        return new()
        {
            eTargetDestState = (ePlayerState)el.Int("DestState"),
            nTargetHurtLevel = el.Int("HurtLevel"),
            nTargetDestStateParam = el.Int("DestStateParam"),
            fHitFlySpeedX = el.Float("FlySpeedX"),
            fHitFlySpeedY = el.Float("FlySpeedY"),
            fHitRotateSpeed = el.Float("FlyRotateSpeed"),
            fHitSlip = el.Float("HitSlip"),
            bHitSlipPushAttackerBack = el.On("HitSlipPushAttackerBack"),
            fHitSlipY = el.Float("HitSlipY"),
            fHitSlipAdjustDesiredDist = el.Range("HitSlipAdjustDist"),
            fHitSlipAdjustScale = el.GetAttribute("HitSlipAdjustDist") != "" ? adjust : 0,
            fHitSlipAdjustDesiredDistY = el.Range("HitSlipAdjustDistY"),
            fHitSlipAdjustScaleY = el.GetAttribute("HitSlipAdjustDistY") != "" ? adjust : 0,
            bHitSlipAdjustImmediate = el.On("HitSlipAdjustImmediate"),
            nHitSlipAdjustFaceLimit = el.Int("HitSlipAdjustFaceLimit", 1),
            nHitTurn = el.Int("Turn"),
            eDir = el.GetAttribute("AttackDir") switch
            {
                "expand" => eHitProAttackDir.expand,
                "expand_player" => eHitProAttackDir.expand_from_player,
                _ => eHitProAttackDir.normal,
            },
            fAttackDirRotate = el.Float("AttackDirRotate"),
            fPassiveTimeScale = el.Float("PassiveTimeScale", 1),
            fHeightRef = el.Float("HeightRef", 1),
            nFlyLowMinProtectLevel = el.Int("FlyLowMinProtectLevel"),
        };
    }
}
