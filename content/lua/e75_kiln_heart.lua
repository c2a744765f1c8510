-- Kiln Heart: a rival with a hero's body, then a boss who is picked at random for each visit
-- (table/PVEBossLogicRandom).

local BOSS_GROUP = 3
local FACE_LEFT = -90
local SEEDS = 1000000
local TIP_SECONDS = 2

BattleFeature("KilnHeart")

function KilnHeart.Applies(battle)
  return battle.SceneIdx == Id.SCENE_HEART
end

-- Picks the boss: a row of the table with his serial, and with the name of the lamps that announce him from the start.
function KilnHeart:OnSceneBuild()
  local stages = PVEBossUtils.RandomizeScene(AIUtil.RandomBetween(1, SEEDS))
  self.drawn = stages:At(0).RandBoss
  GameUtils.FindChildRecursive(self.battle:GetScene().mModelRoot.Node, self.drawn.sScene).Active = true
end

-- Called by the stage.
function KilnHeart.WakeBoss()
  local heart = BattleLua.Feature(KilnHeart)
  local place = heart.battle:GetScene():GetSceneZoneByName("heart"):GetPos()
  local boss = heart.battle:SpawnSceneNPCInstance(tonumber(heart.drawn.sBoss), BOSS_GROUP, place, FACE_LEFT, nil)
  heart.battle.nNPCCount_Cached = heart.battle.nNPCCount_Cached + 1      -- the client's own count lacks him
  BattleUtils.ShowSceneTip(TIP_SECONDS, boss.mOwner.DisplayName .. "醒了")
end

local DUEL_AI = "duel"
local ROUND_SECONDS = 7
local BREATH_SECONDS = 3

-- The rival's AI is "pas/Rival": PlayerAISwitcher makes one, calls OnCreate, and UpdateLogic once a second.
Class("Rival")

-- The AI "duel" strikes only with skill chains, which NPCs do not have by themselves.
function Rival:OnCreate()
  local rival = PlayerAISwitcher.GetPlayer()
  rival.mBattleSkills = PlayerBattleSkillMgr.new(rival)
  rival.mBattleSkills:BuildNonItemSkillChain()
  rival.mBattleSkills.arSkillChain[ePlayerSkillChain.ultra] = nil
  self.seconds = 0
end

-- The AI "duel" never rests. So the rival gets out of breath at times, by a ustate, which gives the player openings.
function Rival:UpdateLogic()
  PlayerAISwitcher.SwitchAI(DUEL_AI)
  self.seconds = self.seconds + 1
  if self.seconds % ROUND_SECONDS == 0 then
    PlayerAISwitcher.AddUstate(Id.USTATE_WINDED, BREATH_SECONDS, 1, 1, nil, nil)
  end
end
