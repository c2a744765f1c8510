-- A line-up of several heroes: one fights, the others wait unseen on the bench and take his place when called.

local COOL_DOWN = 4
local FOREVER = 9999
local SAFE_SECONDS = 0.8
local CHEST = Vector3.new(0, 1, 0)
local WHOLE_TEAM = SceneTriggerZone.eDetectTarget.all_ally_team

BattleFeature("HeroSwitch")

function HeroSwitch:Init()
  self.wait = 0
  self.started = {}
  self.gains = {}                         -- by hero: how many stacks each gain had when he left
end

-- The next living hero after the steered one in the line-up, which starts over at its end; nil if there is no other.
function HeroSwitch:NextHero()
  local heroes = self.battle:GetPlayerMajorSelfList()
  local first, passed
  for i = 0, heroes.Count - 1 do
    local hero = heroes:At(i)
    if hero == self.steered then
      passed = true
    elseif not hero.IsHPZero then
      if passed then
        return hero
      end
      first = first or hero
    end
  end
  return first
end

-- Also called when the steered hero has died and another one takes his place.
function HeroSwitch:OnPlayerSelfSet(hero)
  local before = self.steered
  self.steered = hero
  if before and before ~= hero then
    self:StepIn(hero, before)
  end
  self.started[hero:GetID()] = true
  self:BenchTheOthers()
  self:OfferNext()
end

function HeroSwitch:OfferNext()
  self.waiting = self:NextHero()
  self.button = HeroButton.new(Battle.UI.mLuaClass.btnSwitch)
  self.button:ShowHero(self.waiting and self.waiting.mOwner.RoleCls)
  self.button.node:Find("Life"):Get(Image).Amount = self.waiting and self.waiting:GetHPR() or 0
end

-- Offers another hero if the one on the button has died. He can die on the bench, where burns go on.
function HeroSwitch:OnPostPlayerDie(dead)
  if dead == self.waiting then
    self:OfferNext()
  end
end

-- A hero whose node is inactive would leave the roster, so a ustate hides him instead.
function HeroSwitch:BenchTheOthers()
  local heroes = self.battle:GetPlayerMajorSelfList()
  for i = 0, heroes.Count - 1 do
    local hero = heroes:At(i)
    if hero ~= self.steered and not hero.IsHPZero and not hero.mUstateMgr:UstateExist(Id.USTATE_BENCH) then
      hero:SetAction(ActIds.Stand, ActOverride.Always)
      hero.mUstateMgr:AddUstate(Id.USTATE_BENCH, FOREVER, 1, 1, nil, nil)
    end
  end
end

-- A zone can wait for the whole team, fallen heroes included. So once the steered hero is in such a zone, the others
-- are brought there, unseen.
function HeroSwitch:JoinInZones()
  local steered = self.battle:GetSelfPlayer()
  local zones = self.battle:GetScene().lstSceneZone
  for i = 0, zones.Count - 1 do
    local zone = zones[i]
    if zone and zone.nDetectTarget == WHOLE_TEAM and zone:_CheckPlayerInZone(steered) then
      self:BringTheOthers(zone, steered:GetPos())
    end
  end
end

function HeroSwitch:BringTheOthers(zone, place)
  for i = 0, self.battle:GetPlayerMajorSelfCount() - 1 do
    local hero = self.battle:GetPlayerMajorSelfByIndex(i)
    if not zone:_CheckPlayerInZone(hero) then
      hero.mUstateMgr:AddUstate(Id.USTATE_BENCH, FOREVER, 1, 1, nil, nil)      -- hides the fallen, too
      hero:SetPos(place)
    end
  end
end

-- Ends the skill that the hero is in the middle of. On the bench it would stand still, and go on when he comes back.
local function EndSkill(hero)
  BreakOffHeldSkill(hero.mBattleSkills)
  hero.mBattleSkills:SetMuteAll(0, 0)
end

function HeroSwitch:StepIn(hero, before)
  EndSkill(before)
  hero.mUstateMgr:Remove(Id.USTATE_BENCH)
  hero:SetPos(before:GetLastGroundPos())
  hero:SetFaceForce(before:GetFace())
  hero:FitDynamicGroupOnTeleport()
  self:NoteGains(before)
  if self.started[hero:GetID()] then
    self:CatchUp(hero)
  else
    hero:_BuildPlayerSkillList()          -- a gain may have changed his skills
    hero:NotifyBattleStart()              -- the battle has notified only its first hero
    hero.mTriggerMgr:NotifyFocusIn(before)
    hero.mUstateMgr:AddUstate(Id.USTATE_SP, FOREVER, 1, 1, nil, nil)
  end
  hero:RefreshUsableItemSkillChain()
  hero.mUstateMgr:AddUstate(Id.USTATE_SAFE, SAFE_SECONDS, 1, 1, nil, nil)
  self.battle:SpawnPubEffect("born/hero", hero:GetPos() + CHEST, 0)
  Sound.GameAudioMgr:TriggerSimple("dodge")
  self.wait = COOL_DOWN
end

function HeroSwitch:NoteGains(hero)
  local stacks = {}
  for _, gains in ipairs{Battle.BattleItemMgr.lstItems, Battle.BattleItemMgr.lstUstateItems} do
    for gain in each(gains) do
      stacks[gain] = gain.stack
    end
  end
  self.gains[hero:GetID()] = stacks
end

-- The run applies its gains only to one hero, its "plOwner". So a hero who comes back becomes the owner, and gets the
-- gains that he has missed.
function HeroSwitch:CatchUp(hero)
  local run = Battle.BattleItemMgr
  local had = self.gains[hero:GetID()]
  run.plOwner = hero
  for gain in each(run.lstItems) do
    if gain.stack ~= had[gain] then
      run:ApplyBufAdd(gain, gain.stack, true)
    end
  end
  for kept in each(run.lstUstateItems) do
    if kept.stack ~= had[kept] then
      run:AddPersistUstate(kept.idx, kept.str, 0, nil)
    end
  end
end

-- The client lets skills cool down only while their hero is steered.
function HeroSwitch:CoolDownOnBench(seconds)
  for i = 0, self.battle:GetPlayerMajorSelfCount() - 1 do
    local hero = self.battle:GetPlayerMajorSelfByIndex(i)
    if not hero.bIsLogicActive then
      local chains = hero.mBattleSkills.arSkillChain
      for slot = 0, chains.Count - 1 do             -- not with "each", which makes a copy in every frame
        local chain = chains[slot]
        if chain then
          chain:Update(seconds)
        end
      end
    end
  end
end

function HeroSwitch:OnUpdate(seconds)
  self:CoolDownOnBench(seconds)
  if self.waiting then
    self.wait = self.wait - seconds
    self.button:ShowCoolDown(self.wait / COOL_DOWN)
  end
  if self.isAsked then
    self:Switch()
  end
  if self.battle:GetPlayerMajorSelfCount() > 1 then
    self:JoinInZones()
  end
end

-- Whether the hero's ultimate still has a blow to land: until then it mutes all slots.
local function IsInUltimate(hero)
  local attack = hero.mBattleSkills:GetChainByIndex(ePlayerSkillChain.attack)
  return attack.nMuteFrom == ePlayerSkillChain.ultra and attack.fMuteRemain > 0
end

-- Switches to the hero on the bench, unless the steered one is hurt, held or carries somebody. If he is in the middle
-- of his ultimate, the switch waits for its last blow.
function HeroSwitch:Switch()
  self.isAsked = IsInUltimate(self.steered)
  if self.isAsked or not self.waiting or self.wait > 0 or not HeroButton.MayAct() then
    return
  end
  if self.steered:CheckCanAct(ActOverride.WhenUnhurt) and not self.steered.mGrab:IsGrabing() then
    BattleLua.Cur:Steer(self.waiting)
  end
end

-- Called by the button and by the keys K and Q.
function UIBattleLua:OnBtnSwitchHero()
  local switch = BattleLua.Feature(HeroSwitch)
  if switch then
    switch:Switch()
  end
end
