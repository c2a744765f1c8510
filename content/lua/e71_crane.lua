-- The paper crane follows its hero as a pet, and is his tech ball: skill slot 6 sends it against the enemies.
-- Its states are in text/PetAct.xml; its item, its skill and its pet all have the number Id.ITEM_CRANE.

local SIGHT = 12
local FLOCK_STATE = 200
local BEHIND = 0.6
local DART_FRAMES = 10
local TURN_PER_SECOND = 1080

BattleFeature("Crane")

function Crane:Init()
  self.pets = {}
  self.isOut = {}      -- for each pet, whether it was there in the last frame
end

-- Whether a hero's tech ball is the crane. If the line-up names no tech ball, a player who owns the crane uses it.
local function HasCrane(hero)
  local chosen = hero.mOwner.mParamEx.qHeroAssign:GetTechBall(0)
  if chosen then
    return chosen.idx == Id.ITEM_CRANE
  end
  return Func.ItemPackage:GetItemNum(Id.ITEM_CRANE) > 0
end

local function MakePet(hero, skill)
  local resources = PlayerResMgr.Cur
  local name = tostring(skill.idx)
  local node = Node.Spawn(resources.pfPetMain, hero.Node.Parent)
  local template = resources:LoadRes(PlayerResMgr.eLoadType.pet, name, name, false).oResult
  local params = GameModelStartParams.new()
  params.bInitTagPt = true

  local pet = node:Add(PetObj)
  pet.mModel = Node.Spawn(template, node:Find("v")):Add(PetModel)
  pet.mModel:DoInit(params)
  pet:Init(skill, hero)
  return pet
end

function Crane:OnGetPreloadRes(list)
  if Func.ItemPackage:GetItemNum(Id.ITEM_CRANE) > 0 then
    GameModePreload.PreloadShoot(list, ShootConfMgr.Instance():GetPro(Id.SHOOT_CRANE))
    list.lstEffect:Add("common/PetTeleport")
  end
end

function Crane:OnPostBuildingPlayerSkill(hero, skills)
  if hero.mTechBall or not hero.mOwner.mParamEx.qHeroAssign or not HasCrane(hero) then
    return
  end
  local slot = ePlayerSkillChain.techball
  local skill = skills:CreateSkillItemWithPlayerObj(Id.ITEM_CRANE, hero)
  local chain = PlayerSkillChain.new()
  chain:Init(skills, {skill}, slot)
  skills.arSkillChain[slot] = chain
  hero.mTechBall = MakePet(hero, skill)
  self.pets[#self.pets + 1] = hero.mTechBall
end

-- The client puts a pet at its hero's position when he comes, or takes over from another. There the crane would hang in
-- the middle of his head.
local function PlaceBehind(hero, pet)
  pet:SetPos(hero:GetPos() - hero:GetFaceVector() * pet.mConf.track.followdist)
end

-- A pet shoots in the direction of its node, which SetFace does not turn. So this turns the node to where the pet
-- faces: the same way as its hero or, while the flock flies, towards the enemy.
function Crane:OnUpdate(seconds)
  for i, pet in ipairs(self.pets) do
    local isOut = pet.IsLive
    if isOut and not self.isOut[i] then
      PlaceBehind(pet.mOwner, pet)
    end
    self.isOut[i] = isOut
    if isOut then
      if pet.mCurState.mConf.idx ~= FLOCK_STATE then
        pet:SetFace(pet.mOwner:GetFace())
      end
      local turn = pet.Node.LocalEuler.y
      local rest = PlayerDef.DeltaFace(pet:GetFace(), turn)
      local most = TURN_PER_SECOND * seconds
      pet.Node.LocalEuler = Vector3.new(0, turn + math.max(-most, math.min(rest, most)), 0)
    end
  end
end

function Crane:OnLeave()
  for _, pet in ipairs(self.pets) do
    if IsAlive(pet) then
      pet:Release()
      Destroy(pet.Node)
    end
  end
end

-- Called when the hero starts the skill. It has no act, so he can fight on meanwhile.
Role100["OnSkillStart_" .. Id.ITEM_CRANE] = function(role, chain)
  chain.mOwner.mPlayer.mTechBall:TriggerSkillStart()
end

-- PetObj makes one for each crane.
Class("Pet30004")

function Pet30004:Init(pet)
  self.pet = pet
end

-- Called by TriggerSkillStart: the crane darts to its hero's shoulder.
function Pet30004:StartSkill()
  local pet = self.pet
  local shoulder = pet.mOwner:TransformPoint(Vector3.new(0, 0, -BEHIND))
  pet:StartMotion(shoulder.x, shoulder.y, shoulder.z, DART_FRAMES)
  pet:SetState(FLOCK_STATE)
end

-- Called by the flock's state: turns the crane to the nearest enemy. Without one it goes on straight ahead.
function Pet30004:Aim()
  local pet = self.pet
  local enemy = pet.mTargetMgr:ScanTarget(pet:GetPos(), SIGHT, "nearest", nil)
  if enemy then
    pet:SetFaceToEntity(enemy)
  end
end
