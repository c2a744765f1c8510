/*
 * Attaches a force field's settings to a scene entity; ffconf is null until assigned.
 */
namespace Orvel;

public partial class ForceField : GameSceneEntity
{
    public ForceFieldConf? ffconf;
}
