/*
 * Base of the UstateLogic_ classes; the owner and configuration are null until assigned.
 */
namespace Orvel;

public partial class UstateLogic
{
    public Ustate? mOwner;
    public float mValue;
    public UstateLogicConf? mConf;
}
