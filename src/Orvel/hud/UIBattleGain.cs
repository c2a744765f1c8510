/*
 * Fills the card from a BattleGain, or blanks it through ShowNull when given null.
 */
namespace Orvel;

/// <summary>The card of a gain that a run offers.</summary>
public sealed class UIBattleGain : UIBattleCard
{
    public string sNameNumFormat = "{0}+{1}";

    [NotData]
    public BattleGain? mConf;

    public void ShowBattleGain(BattleGain? bgain)
    {
        mConf = bgain;
        if (bgain == null)
        {
            ShowNull();
            return;
        }
        // The number is added only above 1: name X with num 3 gives "X+3", with num 1 plain X.
        ShowAll(
            bgain.num > 1 ? sNameNumFormat.With(bgain.name, bgain.num) : bgain.name,
            bgain.desc,
            bgain.cateicon,
            bgain.quality
        );
        UIUtils.SetTextureOrSpriteAndAutoToggle(rimIcon, imIcon, bgain.icon);
    }
}
