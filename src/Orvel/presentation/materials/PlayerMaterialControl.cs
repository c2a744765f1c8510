namespace Orvel;

/// <summary>
/// The look of a character and of the weapon in its hand: flashes, glows, dissolving, and parts that are hidden.
/// </summary>
public sealed class PlayerMaterialControl : ModelMaterialControl
{
    const string WeaponTag = "Weapon";

    public readonly PlayerObj? mPlayer;
    public readonly PlayerMaterialInputMgr mMInput;

    public PlayerMaterialControl(PlayerObj? owner)
    {
        mPlayer = owner;
        mMInput = new(this);
    }

    protected override ModelMaterialInputs Inputs => mMInput;

    public override void RebuildPartList()
    {
        if (!mPlayer.IsAlive() || !mPlayer.mModel.IsAlive())
            return;

        lstParts.Clear();
        lstParts.AddRange(mPlayer.mModel.arPart);
        if (mPlayer.mWeaponPerm.IsAlive() && mPlayer.mWeaponPerm.mModel.IsAlive())
            foreach (var part in mPlayer.mWeaponPerm.mModel.arPart)
                if (!lstParts.Exists(known => known.mRend == part.mRend))
                    lstParts.Add(part);
        ProcEffectChange();
    }

    public void Update(float fTime)
    {
        if (lstParts.Count == 0)
            return;

        mMInput.DoUpdate(fTime);
        ProcPartHide();
        ProcEffectChange();
    }

    /// <summary>
    /// Shows or hides the parts of the character and of its weapons, including a weapon that the character has only
    /// just taken up.
    /// </summary>
    public void ProcPartHide()
    {
        ShowOrHide(lstParts);
        ShowOrHide(mPlayer?.mWeaponPerm);
        ShowOrHide(mPlayer?.mWeaponDropable);
    }

    void ShowOrHide(WeaponObj? weapon)
    {
        if (weapon.IsAlive() && weapon.mModel.IsAlive())
            ShowOrHide(weapon.mModel.arPart);
    }

    void ShowOrHide(IReadOnlyList<GameModelPart> parts)
    {
        var ustates = mPlayer?.mUstateMgr?.mUstateAttr;
        var act = mPlayer?.mStateMgr?.mStateMgrBattleAttr;
        bool hideAll = ustates != null && (ustates.bHideBody || act is { hidebody: true });
        bool hideWeapon = ustates is { bHideWeapon: true };
        for (int i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            if (part.mRend.IsAlive())
                part.mRend.Active = !hideAll && !(hideWeapon && part.sTag == WeaponTag) && !IsHidden(act, part.sTag);
        }
    }

    static bool IsHidden(PlayerStateMgrBattleAttr? act, string? tag)
    {
        if (act == null)
            return false;

        foreach (string? hidden in act.arHidePart)
            if (!string.IsNullOrEmpty(hidden) && hidden == tag)
                return true;
        return false;
    }

    /// <summary>Shows or hides all parts whose node has that name.</summary>
    public void SetPartVisible(string s, bool v)
    {
        foreach (var part in lstParts)
            if (part.mRend.IsAlive() && part.mRend.Node.Name == s)
                part.mRend.Node.Active = v;
    }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void SetShadowVisible(bool vis) { }
}
