namespace Orvel;

/// <summary>Writes the value of the slider on the same node as a text whenever it changes.</summary>
public sealed class UISliderText : Component, IControlListener
{
    public enum eType
    {
        eFloat = 0,
        ePercentInt = 1,
    }

    public Label? txt;
    public eType eShowType = eType.ePercentInt;
    public string sFormat = "{0}%";

    protected override void OnCreated() => Node.Get<Slider>()?.Changed.Add(value => Show((float)value!));

    void Show(float value)
    {
        if (!txt.IsAlive())
            return;

        if (eShowType == eType.ePercentInt)
            txt.Text = sFormat.With(int.CreateSaturating(Math.Round(GameUtils.Digits(value) * 100)));
        else if (eShowType == eType.eFloat)
            txt.Text = sFormat.Replace("{0}", value.ToString("G7"));
    }
}
