/*
 * Shows one ShopRow for each entry of Goods, then runs a loop that asks about a row and presses OK
 * in the message box.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>Fills the list, and buys by itself until the mouse is clicked.</summary>
sealed class ShopForm : UIForm
{
    public UIList? List;

    [NotData]
    public (string, string, int)[] Goods = [];

    public override void _OnShow(FunctionParamSet? fps)
    {
        base._OnShow(fps);
        // The rows must exist before At(i) can hand them out.
        List!.Duplicate(Goods.Length);
        for (int i = 0; i < Goods.Length; i++)
            ((ShopRow)List.At(i)!).Show(Goods[i]);
        Run(Play());
    }

    protected override void OnStep()
    {
        // This ends Play, and only another _OnShow starts it again.
        if (Input.MouseDown(0))
            StopRoutines();
    }

    IEnumerator<Wait> Play()
    {
        for (int i = 0; ; i = (i + 1) % Goods.Length)
        {
            yield return Wait.Seconds(0.5f);
            ((ShopRow)List!.At(i)!).Ask();
            yield return Wait.Seconds(2);
            UIMessageBox.mInstance?.OnBtnOK();
            yield return Wait.Seconds(5);
        }
    }
}
