-- How battles look: the light of the stage on the fighters, and the end of the first chapter.

local LIT = "state/lit"
local SHATTER = "screen/shatter"

BattleFeature("StageLight")

-- A stage's global light goes with it, and then that of the scene does not take over by itself.
function StageLight:OnSceneBuild()
  FakeLightMgr.Instance:RefreshFakeLightListFromScene()
end

function StageLight:Light(fighter)
  local effects = fighter.mActEffectMgr
  if effects and not effects:IsPlaying(LIT) then
    effects:StartMtrlEff(LIT)
  end
end

StageLight.OnNPCBuild = StageLight.Light
StageLight.OnPlayerMajorBuild = StageLight.Light
-- A hero who was not steered has lost all his effects.
StageLight.OnPlayerSelfSet = StageLight.Light

-- A script call of every ultimate: the HUD's band with face and name crosses the close-up.
function RolePubAct.ShowUltraBand(hero)
  Battle.UI:ShowUISkillEffect(FunctionParamSet.new("Type=Ultra;Cls=" .. hero.mOwner.RoleCls))
end

BattleFeature("KingsFall")

function KingsFall.Applies(battle)
  return battle.SceneIdx == Id.SCENE_ROOF
end

function KingsFall:OnBattleEnd(result)
  if result.win then
    local speed, ownLife = 1, 0
    ScriptInterface.SceneScriptInterface.PlayEfOverlay(SHATTER, speed, ownLife)
  end
end
