/*
 * Plays through the heroes' screens from the hall to two battles, in an order where the later
 * parts build on what the earlier ones leave behind. Look needs Axe still locked, and the wins
 * that follow let him join. Choose and LineUp then set the line-ups of Story and Heart, which
 * Places reads back from the record. TakeAlong enters two stages and checks that the heroes set
 * there are the ones who fight.
 */
namespace Orvel.Showcase;

/// <summary>
/// The heroes: touched in the hall, looked at, joining one by one, lined up, and the last one taken into a battle.
/// </summary>
sealed class HeroesLeg : GoodsLeg
{
    const int Story = 1;
    const int Heart = 8;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return Touch();
        yield return Look();
        // These wins must come after Look, which expects Axe to be refused, and before Choose,
        // which expects him to have joined.
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        Check(Places(Heart, Codes.AT_MAINROLE).SequenceEqual([Flint, Kite]), "the second hero takes the free place");
        yield return GainsGone();
        yield return Choose();
        yield return LineUp();
        yield return TakeAlong();
    }

    /// <summary>
    /// Takes the heroes of one kind of place in the order in which the record holds them, so
    /// SequenceEqual also tests who comes first. Single throws unless exactly one line-up matches
    /// cate. Each call queries the record anew, which lets the waits in LineUp see a change arrive.
    /// </summary>
    IEnumerable<int> Places(int cate, int kind) =>
        Record
            .Evt.Single(evt => evt.Idx == Codes.EVENT_ROLE_TEAM && evt.ArgA == cate)
            .Args.Where(place => place.Num == kind)
            .Select(place => place.Idx);

    /// <summary>
    /// Finds the card by its class and not by its position, so the order of the list does not
    /// matter here.
    /// </summary>
    IEnumerable<object> TapHero(string path, int cls) =>
        Tap($"hero {cls} in {path}", () => Widget<UIRoleBtn>(path, card => card.nClass == cls));

    IEnumerable<object> Touch()
    {
        // Goes through Zone:002, Zone:001 and Zone:000.
        for (int zone = 2; zone >= 0; zone--)
        {
            string path = $"UILobby/Touch/Zone:{zone:D3}";
            yield return Tap(path);
            string acts = Find(path)!.Get<UILobbyRoleTouchEffectBtn>()!.GetAct();
            // GetAct holds a list of actions, and the hero may play whichever he likes of them.
            Check(
                GameUtils.String2IntList(acts).Contains(Figure.mPlayerObj!.GetAction()),
                $"the hero answers with one of {acts}"
            );
            yield return Picture("touch");
            // The standing action alone is not enough: he must also be within 0.01 of his origin
            // before the next zone is touched, or the answers would run into each other.
            yield return Until("he stands again", () => Figure.mPlayerObj!.GetAction() == ActIds.Stand, 10);
            yield return Until(
                "he is back in his place",
                () => Figure.mPlayerObj!.Node.LocalPosition.Length() < 0.01f,
                5
            );
        }
    }

    IEnumerable<object> Look()
    {
        yield return Tap("UILobby/Heroes");
        yield return Reads("UIHeroes/Attrs", "1000");
        Check(Find("UIHeroes/MovesTab/Lit") == null, "only the chosen tab is lit");
        yield return Pause(1);
        yield return WideAndNarrow("flint");
        yield return TapHero("UIHeroes/List", Axe);
        yield return Refused("打通 1-3 后加入");
        yield return Tap("UIHeroes/MovesTab");
        yield return Tap("UIHeroes/Slots/Slot:002");
        yield return Reads("UIHeroes/Skill", "按键：U");
        Check(TextOf("UIHeroes/Skill").Contains('%', StringComparison.Ordinal), "the skill tells its damage");
        yield return WideAndNarrow("moves");
        yield return Tap("UIHeroes/BodyTab");
    }

    IEnumerable<object> Choose()
    {
        yield return TapHero("UIHeroes/List", Axe);
        Check(Figure.GetRole()?.RoleCls == Axe, "Axe has joined and stands on the rug");
        Check(Figure.GetRole()!.RoleLvl == Me.UserLvl, "he joins at the player's level");
        yield return Tap("UIHeroes/Choose");
        yield return Shown("UIHeroes/Chosen");
        Check(Places(Story, Codes.AT_MAINROLE).SequenceEqual([Axe]), "he leads the story's line-up");
        yield return Picture("axe");

        // Axe leads by now, so Flint is the telling choice: if the way through the workshop put
        // the leader back on the rug, Axe would stand there and the check would fail.
        yield return TapHero("UIHeroes/List", Flint);
        yield return Tap("UIHeroes/Dress/Empty");
        yield return Tap("UIBag/Back");
        yield return Shown("UIHeroes/Choose");
        Check(Figure.GetRole()?.RoleCls == Flint, "after the workshop he still looks at Flint, not at the leader");
    }

    IEnumerable<object> LineUp()
    {
        yield return Tap("UIHeroes/Lineup");
        yield return Tap("UILineup/Places/Place:001");
        yield return TapHero("UILineup/Heroes", Axe);
        // Both kinds of place are joined into one sequence, so a single comparison demands Flint
        // in the main place and Axe in the assisting one.
        yield return Until(
            "he changes places with the one who would assist unasked",
            () =>
                Places(Story, Codes.AT_MAINROLE).Concat(Places(Story, Codes.AT_SUMMONROLE)).SequenceEqual([Flint, Axe])
        );
        // Puts Axe back in the leading place, since TakeAlong expects him in the practice battle.
        yield return Tap("UILineup/Places/Place:000");
        yield return TapHero("UILineup/Heroes", Axe);
        // No place is tapped after the change of tab, yet Kite must land in the leading one:
        // [Flint, Kite] becomes [Kite, Flint].
        yield return Tap("UILineup/HeartTab");
        yield return TapHero("UILineup/Heroes", Kite);
        yield return Until(
            "the two change places",
            () => Places(Heart, Codes.AT_MAINROLE).SequenceEqual([Kite, Flint])
        );
        yield return Tap("UILineup/Places/Place:002");
        yield return TapHero("UILineup/Heroes", Axe);
        yield return Reads("UILineup/Places/Place:002", "老樵");
        Check(Places(Heart, Codes.AT_SUMMONROLE).SequenceEqual([Axe]), "the third one assists");
        yield return WideAndNarrow("lineup");
        yield return FourPlaces();
        yield return Until("the announcement is seen again after the refusal", () => Announcements.Alpha == 1);
        yield return Tap("UILineup/Close");
    }

    /// <summary>Shows the line-up of a game whose Kiln Heart has room for two who assist.</summary>
    IEnumerable<object> FourPlaces()
    {
        // The change is made to the attributes that the manager holds, not to a setting of this
        // screen. The Heart tab is already open, so the leg goes to the story tab and back before
        // it looks for the fourth place.
        var heart = SceneConfMgr.Instance.GetSceneAttr(Heart)!;
        heart.SupportRoleMax = 2;
        yield return Tap("UILineup/StoryTab");
        yield return Tap("UILineup/HeartTab");
        yield return Shown("UILineup/Places/Place:003");
        Check(Uncovered(Find("UILineup/Places/Place:003")) == null, "the fourth place leaves the attributes free");
        // Touches the place near its left edge instead of leaving the spot to Tap. A place from
        // (100, 40) to (300, 80) is touched at (120, 60), which shows that this strip alone is
        // enough to choose it.
        var (low, high) = TourHand.Span(Find("UILineup/Places/Place:003"))!.Value;
        Hand.Touch(1, new(low.X + 20, (low.Y + high.Y) / 2));
        yield return Pause(0.08f);
        Hand.Lift(1);
        yield return Pause(0.15f);
        Check(Find("UILineup/Places/Place:003/On") != null, "enough of it is seen to be tapped");
        // Kite leads Heart's line-up, so moving him to the fourth place would leave the lead
        // empty, and the game refuses.
        yield return TapHero("UILineup/Heroes", Kite);
        yield return Refused("先锋不能空着");
        // Goes back to one before the leg moves on, because TakeAlong enters Kiln Heart later.
        heart.SupportRoleMax = 1;
    }

    /// <summary>The change to the stage comes while the heroes' screen is open, as from a slow server.</summary>
    IEnumerable<object> TakeAlong()
    {
        GameSend.ReqChangeScene(Practice, null);
        yield return Running(Practice);
        Check(Hero.mOwner.RoleCls == Axe, "the chosen hero goes into the battle");
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
        yield return Reads("UISideTip", "小鸢加入了！去「英雄」看看。");
        yield return Reads("UISideTip", "老樵加入了！去「英雄」看看。");
        yield return Picture("welcome");
        yield return NarrowPicture("lobby");
        yield return Touch();

        yield return EnterStage(KilnHeart);
        // LineUp left Heart's main places as [Kite, Flint]. Kite therefore plays and Flint waits
        // on the bench, which is why he is the one to fall below. Axe assists and is not among the
        // two who are counted.
        Check(Hero.mOwner.RoleCls == Kite, "the leader of the line-up goes in first");
        Check(Battle.Cur!.GetPlayerMajorSelfCount() == 2, "the reserve has come along");
        yield return Shown("UIBattle/Switch");
        Battle.Cur.InstantKill(Battle.Cur.GetPlayerMajorSelfByCls(Flint)!); // as a burn can do on the bench
        yield return Pause(0.5f);
        Check(Find("UIBattle/Switch") == null, "who has fallen on the bench is not offered any more");
    }
}
