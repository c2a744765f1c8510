/*
 * Takes a new player's goods through the bag, the workshop and the heroes' screen, and checks
 * amounts, texts and attributes after each step. The methods run in a fixed order, as each starts
 * from the goods and the screen that the one before has left: Eat ends in the bag, ChangeWeapon in
 * the lobby, and TakeOffAndOn on the heroes' screen, where TopLevel goes on. HaveItem adds to what
 * is owned, while HaveExactly sets the amount, which cuts off leftovers before a sum is checked.
 * At the end a practice fight shows that the clothes and their life reach the battle.
 */
namespace Orvel.Showcase;

/// <summary>
/// The bag: a cake is eaten, a weapon upgraded with a fast buy, a dress and a better weapon made and worn.
/// </summary>
sealed class BagLeg : GoodsLeg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HaveItem(Cake, 2);
        yield return HaveItem(Cloth, 4);
        yield return Reads("UIHudMsg/Gains", "甜糕");
        yield return Pause(0.4f);
        yield return Picture("gain");
        // Upgrade lives on these 100 coins: 40 buy the two clay, 40 pay for the upgrade, and 20
        // are left.
        yield return HaveExactly(Coin, 100);
        yield return GainsGone();
        yield return Tap("UILobby/UIBag");
        yield return Shown("UIBag/Things");
        yield return Pause(0.3f);
        yield return WideAndNarrow("things");
        yield return Eat();
        yield return Upgrade();
        yield return SewDress();
        yield return ChangeWeapon();
        yield return TakeOffAndOn();
        yield return TopLevel();
        yield return EnterStage(Practice);
        Check(Hero.mOwner.GetRoleModelFileName() == "1052", "he fights in what he wears");
        Check(Hero.mAttr!.GetMaxHp() == Me.mRole!.MainAttr!.hp, "its life comes along");
    }

    IEnumerable<object> Eat()
    {
        // A known start makes the effect of a cake visible: 10 and 12 give 22.
        yield return HaveExactly(Energy, 10);
        yield return TapItem("UIBag/Things", Cake);
        yield return TapCaption("UIItemView/Actions", "使 用");
        yield return Owns(Energy, 22);
        yield return Reads("UIItemView/Owned", "持有：1");
        yield return Reads("UIBag/Money/Energy", "22/");
        yield return Picture("cake");
        yield return TapCaption("UIItemView/Actions", "使 用");
        yield return Owns(Cake, 0);
        // Nobody closes the view here. It has to go by itself when the last piece is used.
        yield return Gone("UIItemView");
        // Goes to the shop and back, so that the check looks at a bag that has been shown again.
        yield return Tap("UIBag/Money/Gold/Add");
        yield return Tap("UIShop/Back");
        yield return Shown("UIBag/Things");
        Check(ItemButton("UIBag/Things", Cake) == null, "the last cake has left the bag");
    }

    IEnumerable<object> Upgrade()
    {
        Check(!TakesGlaze(Wraps) && TakesGlaze(GlazedWraps), "the first weapon leaves the glaze for a better one");
        int power = UserFunc.TotalCombat;
        yield return Tap("UIBag/GearTab");
        yield return TapItem("UIBag/Gear", Wraps);
        yield return Reads("UIItemView/Step", "0/2");
        // There is no clay yet, but the button must look ready, because the coins cover both the
        // clay and the upgrade.
        yield return UpgradeLooks(Ready);
        yield return GainsGone();
        yield return WideAndNarrow("upgrade");
        yield return TapCaption("UIItemView/Actions", "升 级");
        yield return Reads("UIMessageBox", "40铜钱购买2个细泥");
        yield return WideAndNarrow("fast-buy");
        yield return Tap("UIMessageBox/Yes");
        yield return Until("the wraps are of level 2", () => LevelOf(Wraps) == 2);
        yield return Owns(Coin, 20);
        yield return Reads("UIHudMsg/Power", "+20");
        yield return Reads("UIItemView/Slot/Level", "+1");
        Check(UserFunc.TotalCombat == power + 20 && Owned(Clay) == 0, "the clay has become power");
        yield return Pause(0.3f);
        yield return Picture("upgraded");
        // Coins and clay are now plentiful, so that the player's level is the only thing left to
        // refuse the second upgrade.
        yield return HaveItem(Coin, 1000);
        yield return HaveItem(Clay, 20);
        yield return UpgradeLooks(Short);
        yield return TapCaption("UIItemView/Actions", "升 级");
        yield return Refused("你到 2 级才能再升");
        yield return HaveExactly(Coin, 20);
        // ChangeWeapon needs a player without clay, as it expects to be refused for lack of it.
        yield return HaveExactly(Clay, 0);
        yield return Tap("UIItemView/Close");
    }

    /// <summary>
    /// Looks through the costs of the four steps that lead from level 1 to level 5. One step that
    /// costs glaze is enough.
    /// </summary>
    static bool TakesGlaze(int weapon) =>
        Enumerable
            .Range(1, 4)
            .SelectMany(level => PlayerItemUtils.QueryItemUpgrade(weapon, Codes.ATTR_UPGRADE_LEVEL, level).lstCost)
            .Any(cost => cost.idx == Glaze);

    static Step UpgradeLooks(string picture) =>
        Looks("the upgrade's button", () => Captioned("UIItemView/Actions", "升 级"), picture);

    IEnumerable<object> SewDress()
    {
        yield return Tap("UIBag/ThingsTab");
        yield return TapItem("UIBag/Things", Cloth);
        yield return Reads("UIItemView/Fragments", "4/6");
        yield return Picture("cloth");
        yield return TapCaption("UIItemView/Actions", "去合成");
        yield return Make(FlameDress);
        yield return Refused("火纹布不够");
        yield return Looks("the recipe", () => MakeButton(FlameDress), Short);
        // Asks for the weapon of a hero whom the player does not have. That reason must be given,
        // not a lack of goods.
        yield return Make(GlazedHammer);
        yield return Refused("还没有这个英雄。");
        yield return WideAndNarrow("workshop");
        // The 4 pieces of cloth become the 6 that the recipe asks for. The dress also costs 100
        // coins, so 200 of the 300 stay.
        yield return HaveItem(Cloth, 2);
        yield return HaveExactly(Coin, 300);
        yield return Looks("the recipe", () => MakeButton(FlameDress), Ready);
        yield return Make(FlameDress);
        yield return Owns(FlameDress, 1);
        Check(Owned(Cloth) == 0 && Owned(Coin) == 200, "the dress has cost its cloth and coins");
        yield return Reads("UIBag/Workshop", "已拥有");

        // The only recipe for cloth is done, so a further piece must lead to the text that nothing
        // is left to make.
        yield return HaveItem(Cloth, 1);
        yield return Tap("UIBag/ThingsTab");
        yield return TapItem("UIBag/Things", Cloth);
        yield return Reads("UIItemView", "能合成的都做好了");
        yield return GainsGone();
        yield return Picture("nothing-left");
        yield return Tap("UIItemView/Close");

        yield return Wear(FlameDress, "穿 上");
        Check(Me.mRole!.MainAttr!.hp == 1150, "the dress adds life");
    }

    IEnumerable<object> ChangeWeapon()
    {
        yield return Tap("UIBag/WorkshopTab");
        yield return HaveExactly(Jade, 12); // enough for the glaze, while the coins are too few for the clay as well
        yield return HaveExactly(Coin, 299);
        yield return Make(GlazedWraps);
        yield return Refused("细泥不够");
        // The jade would have paid for the glaze, but the purchase as a whole failed, so both
        // amounts must be as before.
        Check(Owned(Jade) == 12 && Owned(Glaze) == 0, "nothing is sold to a player who cannot pay for the whole");

        yield return HaveItem(Glaze, 3);
        yield return HaveItem(Clay, 2);
        yield return HaveExactly(Coin, 260);
        // The notice still names the clay that was just handed out. It has to vanish first, or the
        // check below would find that clay in the text.
        yield return GainsGone();
        yield return Make(GlazedWraps);
        // Two clay are not enough for the recipe, so the player is asked to buy the rest.
        yield return Tap("UIMessageBox/Yes");
        yield return Reads("UIHudMsg/Gains", "釉面护腕");
        Check(!TextOf("UIHudMsg/Gains").Contains("细泥"), "the notice shows what was made, not what was bought for it");
        yield return Owns(GlazedWraps, 1);
        yield return HaveItem(Glaze, 1);
        yield return Tap("UIBag/ThingsTab");
        yield return TapItem("UIBag/Things", Glaze);
        // The wraps are missing from this list because they are made already. Once the fans and
        // the hammer are owned too, the open view must change to the text about upgrades.
        yield return Reads("UIItemView", "用来合成：釉面双扇 · 釉面木槌");
        yield return HaveItem(GlazedFans, 1);
        yield return HaveItem(GlazedHammer, 1);
        yield return Reads("UIItemView", "升级兵器还用得上");
        yield return Tap("UIItemView/Close");
        // The spare glaze must go, since TopLevel checks that the glaze it hands out is used up.
        yield return HaveExactly(Glaze, 0);
        yield return Wear(GlazedWraps, "装 备");
        Check(Me.mRole!.MainAttr!.atk == 130, "the glazed wraps count in the place of the old ones");
        yield return GainsGone();
        yield return Picture("gear");
        yield return Tap("UIBag/Back");
        // The scene's hero or his mesh may still be missing while the new model loads. The chain
        // of null checks then gives false, and the wait goes on.
        yield return Until(
            "the hero stands in his dress",
            () =>
                Find("SceneRoot/Hero")
                    ?.Below<Vorn.SkinRenderer>()
                    ?.Mesh?.Name.Contains("1052", StringComparison.Ordinal) == true,
            5
        );
        yield return Pause(1);
        yield return Picture("dressed");
    }

    IEnumerable<object> TakeOffAndOn()
    {
        yield return Tap("UILobby/Heroes");
        yield return Tap("UIHeroes/Dress/Item");
        yield return TapCaption("UIItemView/Actions", "脱 下");
        yield return Reads("UIHudMsg/Power/Down", "-45");
        yield return Tap("UIItemView/Close");
        yield return Pause(0.4f);
        yield return Picture("spare");
        yield return Tap("UIHeroes/Dress/Empty");
        yield return TapCaption("UIItemView/Actions", "穿 上");
        // The life must be back at the value that SewDress saw when the dress was first worn.
        yield return Reads("UIHeroes/Attrs", "1150");
        yield return Tap("UIItemView/Close");
    }

    IEnumerable<object> TopLevel()
    {
        // The experience lifts the player's level, which otherwise blocks the second upgrade, as
        // Upgrade has shown.
        yield return HaveItem(Codes.ITEM_EXP, 600);
        yield return HaveItem(Coin, 690);
        yield return HaveItem(Clay, 22);
        yield return HaveItem(Glaze, 3);
        yield return Tap("UIHeroes/Weapon/Item");
        yield return UpgradeLooks(Ready);
        // The slot shows the steps taken, not the level: level 2 reads +1 and level 5 reads +4.
        // Waiting for the text keeps the next tap from coming before the upgrade is done.
        for (int level = 2; level <= 5; level++)
        {
            yield return TapCaption("UIItemView/Actions", "升 级");
            yield return Reads("UIItemView/Slot/Level", $"+{level - 1}");
        }

        yield return Reads("UIItemView/Attrs", "已满级");
        // Coins and clay that ChangeWeapon leaves over count here too, so a change to the amounts
        // there can upset this sum.
        Check(LevelOf(GlazedWraps) == 5 && Owned(Coin) + Owned(Clay) + Owned(Glaze) == 0, "all four steps were paid");
        yield return Tap("UIItemView/Close");
        yield return Tap("UIHeroes/Back");
    }
}
