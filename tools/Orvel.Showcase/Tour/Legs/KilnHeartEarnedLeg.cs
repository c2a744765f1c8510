namespace Orvel.Showcase;

/// <summary>
/// With the gear of the start, Kiln Heart is too much for Auto, or nearly so. The pay of a few more wins buys what it
/// takes. Nobody fills a hero's life, and nothing is given that a win does not pay.
/// </summary>
sealed class KilnHeartEarnedLeg : GoodsLeg
{
    const int FineLevel = 3;

    /// <summary>
    /// In seconds. With better gear the fight takes well below this. A lucky win without it takes well above.
    /// </summary>
    const float LongFight = 120;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard);
        yield return Auto();
        Check(HasFallen || IsLong, "with the gear of the start Auto loses, or struggles for long");
        yield return Shown("UIResult/Back");
        yield return Pause(1);
        yield return Picture("first-try");
        yield return Tap("UIResult/Back");
        yield return LobbyStands();

        yield return HavePassed(BeaconRoof, NightFair, BeaconRoof, BeaconRoof, BeaconRoof, NightFair);
        yield return GainsGone();
        yield return Equip();
        yield return Auto();
        Check(!HasFallen && !IsLong, "Auto wins with better gear, and soon");
        yield return Until("the server counts the stage as passed", () => SceneUtils.CheckScenePassed(KilnHeart));
        yield return Shown("UIResult/Back");
        yield return Pause(1.5f);
        yield return Picture("won");
    }

    /// <summary>
    /// Plays Kiln Heart on Auto. The button for it waits until the player has won the stage himself, so the leg
    /// switches it on.
    /// </summary>
    IEnumerable<object> Auto()
    {
        yield return EnterStage(KilnHeart);
        Battle.UI!.SetAutoBattleEnable(true);
        yield return new Step("the stage ends", () => HasEnded, 240, Quick: true);
    }

    IEnumerable<object> Equip()
    {
        yield return Tap("UILobby/UIBag");
        foreach (int kind in (int[])[FlameDress, GlazedWraps, GlazedFans])
        {
            yield return Tap("UIBag/WorkshopTab");
            yield return Make(kind);
            yield return Owns(kind, 1);
            yield return Wear(kind, kind == FlameDress ? "穿 上" : "装 备");
        }

        yield return Refine(GlazedWraps);
        yield return Refine(GlazedFans);
        yield return GainsGone();
        yield return Picture("gear");
        yield return Tap("UIBag/Back");
        yield return LobbyStands();
    }

    /// <summary>Upgrades a piece of gear to <see cref="FineLevel"/>, and buys the clay that is missing.</summary>
    IEnumerable<object> Refine(int kind)
    {
        yield return TapItem("UIBag/Gear", kind);
        while (LevelOf(kind) < FineLevel)
        {
            int next = LevelOf(kind) + 1;
            yield return TapCaption("UIItemView/Actions", "升 级");
            yield return Until("the price is paid or asked for", () => LevelOf(kind) == next || BuysClay);
            if (BuysClay)
                yield return Tap("UIMessageBox/Yes");
            yield return Reads("UIItemView/Slot/Level", $"+{next - 1}");
        }

        yield return Tap("UIItemView/Close");
    }

    static bool IsLong => Battle.Cur!.mFightTimeEllaps > LongFight;

    static bool BuysClay => Find("UIMessageBox/Yes") != null;
}
